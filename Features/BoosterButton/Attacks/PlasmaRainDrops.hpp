#pragma once

#include <vector>

#include "Engine/Particles/ParticleSystem.hpp"
#include "Engine/Physics/Collider.hpp"
#include "Features/Infrastructure/Damage/Healthable.hpp"

namespace Game::inline BoosterButton {

// Tells a drop that hits a target from one that hits the ground. It hurts nobody.
class PlasmaRainBoosterDropsHandler final : public Component {
 public:
  Event<Healthable&> RainParticleEnemyDamaged;
  Event<Vec2> RainParticleGroundHit;

  void OnBubbleCollision(const SceneObject& other, Vec2 point, ParticleSystem& smoke);
};

// The drops that count. Particles know no collisions and must never change a battle, so these are a few
// unseen points that fall by the game's dice among the ones that are seen.
class PlasmaRainBoosterDropsCollideChecker final : public Component {
 public:
  static constexpr float DropSpeed = 13;  // units a second

  // ---- set by the template
  Ref<PlasmaRainBoosterDropsHandler> _handler;
  Ref<ParticleSystem> _groundSmokeParticle;

  // Drops start anywhere between two points, for so many seconds.
  void Rain(Vec2 from, Vec2 to, float seconds);

 protected:
  void PhysicsStep() override;
  void Disabled() override;

 private:
  std::vector<Vec2> _drops;
  Vec2 _from, _to;
  float _secondsLeft = 0, _untilNextDrop = 0;
};

}  // namespace Game::inline BoosterButton
