#pragma once
#include "Features/Weapons/Boomerang/BoomerangFlight.hpp"
#include "Features/Weapons/Bullets/BaseBullet.hpp"

namespace Game::inline Weapons {

// Flies out and back, and hits each enemy that it touches once on either leg.
class BoomerangBullet final : public BaseBullet {
 public:
  // ---- set by the template; its content spins
  Ref<Collider> attackArea;
  Ref<ParticleSystem> burningBuffParticle;
  BoomerangFlightController flightController;

  // Before Init: to which side it curves.
  void SetTrajectoryReflection(bool isReflected) { _isReflected = isReflected; }
  // The direction comes from the gun's muzzle.
  void Init(class Weapon* weapon, Vec2 direction, DamagePtr damageData, float speedScale) override;

  // Both come once a throw, however it ends, and forget their listeners.
  Event<> BoomerangReturned;
  Event<BoomerangBullet&> Completed;  // also when it is destroyed

  void OnRelease() override;

 private:
  void PhysicsStep() override;
  void LateFrame() override;
  void Destroyed() override { NotifyCompleted(); }
  void OnBulletDealDamageInRigidbody(Healthable& enemy) override;
  void OnFlightEnded() override;

  void SetDirection(Vec2 direction);
  void OnFlightFinished();
  void NotifyCompleted() { std::exchange(Completed, {})(*this); }

  Inject<IAudioService> _audioService;
  Tween _moveTween;
  Targets _alreadyDamaged;  // on this leg
  std::vector<Collider*> _contacts;
  bool _isReflected = false;
  float _spinSpeed = 0, _spinAngle = 0, _trajectoryAngle = 0;
  std::optional<float> _targetAngle;
};

}  // namespace Game::inline Weapons
