#pragma once
#include <array>
#include <memory>
#include <vector>

#include "Engine/Physics/Body.hpp"
#include "Engine/Physics/Collider.hpp"
#include "Engine/Scene/Layers.hpp"

class b2World;

namespace Engine {

class SurfaceEffector;

// Which layers bump into each other, and which queries name first. Data of the game; by default all touch.
struct LayerRules {
  std::array<uint64_t, Layers::Most> touches;
  std::array<int, Layers::Most> rank{};  // low ranks come first in the answers of queries

  LayerRules() { touches.fill(~uint64_t(0)); }
  void TouchNothing() { touches.fill(0); }
  void LetTouch(std::string_view a, std::string_view b);
  void SetRank(std::string_view layer, int value);
};

struct CastHit : ShapeHit {
  Collider* collider = nullptr;
};

enum class Triggers { Included, LeftOut };

// The bodies and colliders of the world. Gravity is 9.81 downwards.
class Physics {
 public:
  Physics();
  ~Physics();

  void SetRules(const LayerRules& rules);

  // ---- what overlaps, triggers included, by true outline. `found` is filled anew: each collider once,
  // ordered by the rank of its layer, then by age. Objects moved since the last step are found where they are
  // now.
  void Overlap(const Shape& worldShape, LayerMask layers, std::vector<Collider*>& found);
  // The collider itself and those of its own body aren't found.
  void Overlap(const Collider& collider, LayerMask layers, std::vector<Collider*>& found);
  void Overlap(const Body& body, LayerMask layers, std::vector<Collider*>& found);

  // ---- the first collider on a straight way, by true outline. The direction may have any length. What
  // touches at the start is hit at distance 0.
  std::optional<CastHit> RayCast(Vec2 from, Vec2 direction, float length, LayerMask layers,
                                 Triggers triggers = Triggers::Included);
  std::optional<CastHit> Cast(const Shape& worldShape, Vec2 direction, float length, LayerMask layers,
                              Triggers triggers = Triggers::Included);
  // The collider itself and those of its own body aren't hit.
  std::optional<CastHit> Cast(const Collider& collider, Vec2 direction, float length, LayerMask layers,
                              Triggers triggers = Triggers::Included);

  // ---- called by the world
  void Simulate(float seconds);
  void TellContacts();
  // Between steps objects show places between the last two; steps begin from the true ones.
  void BlendBodies(float fraction);
  void UnblendBodies();

 private:
  friend class Body;
  friend class Collider;
  friend class SurfaceEffector;
  class Filter;
  // The colliders of one layer. They are some dozens, and all move in each step: to walk through their bounds
  // costs less than to keep a search tree.
  struct Layer {
    struct Entry {
      Bounds bounds;
      Collider* collider;
    };
    std::vector<Entry> entries;
    std::vector<Collider*> moved;  // since the last search here
  };
  struct Touch {
    uint64_t key;  // the ages of both
    Ref<Collider> a, b;
    Vec2 point, normal;  // from a to b
  };

  void Add(Body& body);
  void Remove(Body& body);
  void Add(Collider& collider);
  void Remove(Collider& collider);
  void AddToLayer(Collider& collider);
  void RemoveFromLayer(Collider& collider);
  void Attach(Collider& collider);
  void Detach(Collider& collider);

  void PlaceChanged(Collider& collider);
  void Refresh();
  void Refresh(Body& body);
  void RefreshFixture(Collider& collider);
  void Refresh(Layer& layer);
  void DestroyFixture(Collider& collider);
  static Shape SolidShape(const Collider& collider);
  void BuildFixture(Collider& collider);
  void SetMassOf(Body& body);
  void Show(Body& body, const Body::Pose& pose);
  void AfterStep(Body& body);
  void Search(const Shape& shape, LayerMask layers, std::vector<Collider*>& found);
  std::optional<CastHit> Sweep(const Shape& shape, Vec2 direction, float length, LayerMask layers,
                               Triggers triggers, const Collider* own);
  void Sort(std::vector<Collider*>& found) const;
  void ApplyEffectors();
  void CollectTouches();

  std::unique_ptr<Filter> _filter;
  std::unique_ptr<b2World> _world;
  b2Body* _ground;  // carries the colliders without a body
  std::array<Layer, Layers::Most> _layers;
  LayerRules _rules;
  std::vector<Body*> _bodies;
  std::vector<Collider*> _movedColliders;  // since the last step
  std::vector<Body*> _movedBodies;
  std::vector<Touch> _touches;
  std::vector<uint64_t> _touchedBefore;
  uint32_t _lastNumber = 0;
  bool _showing = false;
};

}  // namespace Engine
