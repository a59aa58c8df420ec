#pragma once
#include <string_view>
#include <vector>

#include "Engine/Graphics/Drawable.hpp"
#include "Engine/Particles/Emitter.hpp"

namespace Engine {

struct Picture;

// Many small pictures that fly, grow and fade, in game time. An effect is a system with others below it: what
// one is told, those hear too. Its dice are those of looks, so it never changes the course of the game.
//
//   AddEffect(enemy, "dust").Play();
class ParticleSystem final : public Drawable {
 public:
  explicit ParticleSystem(Emitter emitter);

  // May be changed at any time, for what comes from then on.
  Emitter Settings;
  // Particles move with this object instead of the emitter's space.
  Ref<SceneObject> Space;

  // From the start; what still flies goes on.
  void Play();
  // Nothing new comes; what flies lives on.
  void StopEmitting();
  // Nothing is left. An object that becomes inactive stops so.
  void Stop();
  // Until the last particle is gone, also below. One that loops plays until it is stopped.
  bool IsPlaying() const;
  // New ones still come.
  bool IsEmitting() const { return _emitting; }
  // Lets no new ones come for a while, without another change.
  bool Emits = true;

  int Count() const { return int(_particles.size()); }

  void Draw(DrawList& list) override;
  Bounds WorldBounds() const override;

 protected:
  void Disabled() override;
  void LateFrame() override;

 private:
  struct Particle {
    Vec2 place, speed;
    float age, life, size, angle, spin, scale;
    Color color;
    const Picture* picture;
  };

  template <class Do>
  static void WithBelow(const SceneObject& object, Do what);
  void Move(float seconds);
  void Move(Particle& particle, float seconds) const;
  void Emit(float seconds);
  void EmitBetween(float from, float to, float late);
  void Add(float secondsAgo);
  SceneObject* SpaceObject() const;
  Affine Place() const;  // from the emitter's units into the world

  std::vector<Particle> _particles;  // the oldest first
  float _time = 0;                   // since Play, or since the present round began
  int64_t _begunInFrame = 0;
  bool _atStart = false;      // what comes at the very beginning is still to come
  float _frame = 0;           // seconds of the present frame
  float _due = 0;             // part of the next particle
  Vec2 _place;                // in the last frame
  Ref<SceneObject> _canvas;   // in which it plays, if it does
  bool _isOnElement = false;  // whose own unit is a pixel of the layout, not the battle's
  bool _emitting = false;
};

// Makes the systems of an effect as a new object, named like it, and gives the first one, which has all
// others below it. The object has a SortingGroup, so nothing comes between them.
ParticleSystem& AddEffect(SceneObject& parent, std::string_view effect, int order = 0);

}  // namespace Engine
