#pragma once
#include "Engine/Core/Event.hpp"
#include "Engine/Physics/Shape.hpp"
#include "Engine/Scene/SceneObject.hpp"

class b2Fixture;

namespace Engine {

class Body;
class Collider;
class SurfaceEffector;

struct Contact {
  Collider& self;
  Collider& other;
  Vec2 point;
  Vec2 normal;  // from the other towards self
};

// An outline that queries find and, unless it is a trigger, bodies bump into. It moves with the nearest Body
// on its object or above; without one it stands still. Its object's layer decides what it touches.
class Collider final : public Component, private PlaceWatcher {
 public:
  // In the object's space.
  void SetShape(const Shape& shape);
  Shape WorldShape() const { return _shape.Placed(Object().World()); }
  Bounds WorldBounds() const { return WorldShape().GetBounds(); }
  Vec2 NearestPoint(Vec2 worldPoint) const { return WorldShape().Nearest(worldPoint); }

  void SetTrigger(bool trigger);
  void SetFriction(float friction);
  // Bodies bump into an outline that is larger by this factor; queries keep the true one.
  void SetSolidScale(float scale);

  Body* AttachedBody() const { return _body; }

  // Between solid colliders: once when they begin to touch, then after each further step.
  Event<const Contact&> OnContact;
  Event<const Contact&> OnContactStay;

 protected:
  void Enabled() override;
  void Disabled() override;

 private:
  friend class Physics;
  friend class Body;
  friend class SurfaceEffector;
  void PlaceChanged() override;
  void Rebuild();

  Shape _shape = Shape::Box({}, {1, 1});
  float _friction = 0.4f;
  float _solidScale = 1;
  bool _trigger = false;

  // kept by Physics
  Body* _body = nullptr;
  SurfaceEffector* _effector = nullptr;
  b2Fixture* _fixture = nullptr;
  Shape _solid;  // as the fixture has it, in its body's space
  int _layer = 0;
  size_t _index = 0;  // among the colliders of that layer
  uint32_t _number = 0;
  bool _moved = false;         // since the last step
  bool _boundsAreOld = false;  // since the last search
};

}  // namespace Engine
