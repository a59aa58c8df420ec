#pragma once
#include "Features/Weapons/Block/BlockWeapons.hpp"
#include "Features/Weapons/Bullets/RigidbodyBullet.hpp"

namespace Game::inline Weapons {

class SawBlockWeapon final : public BulletsBlockWeapon {
 public:
  using BulletsBlockWeapon::BulletsBlockWeapon;

  // Its blade spins for the whole battle.
  void SwitchAttackLogic(AttackLogicType type) override;
  void EnablePiercing() { _isPiercing = true; }
  bool IsPiercing() const { return _isPiercing; }

 private:
  bool _isPiercing = false;
};

// Each shot is a blade and some more behind it. A burst that has begun goes on after the attack's end.
class SawBurstShootingMechanism final : public BulletShootingMechanism {
 public:
  static constexpr float ExtraSawDelay = 0.15f;  // seconds

  SawBurstShootingMechanism(ShootingMechanismData data, int extraSawsCount)
      : BulletShootingMechanism(std::move(data)), _extraSawsCount(std::max(extraSawsCount, 0)) {}

  void Update(float seconds) override;
  void StartAttackFlow() override;
  void EndAttackFlow() override { _attackEnded = true; }
  bool HasPendingShots() const override { return _pendingExtraSaws > 0; }
  int BulletsCountToShoot() const override { return _extraSawsCount + 1; }

 private:
  void Shoot() override;

  const int _extraSawsCount;
  int _pendingExtraSaws = 0;
  float _extraTimer = 0;
  bool _attackEnded = false;
};

// A spinning blade that falls, and bounces forwards off the lower road.
class SawBullet final : public DefaultBullet {
 public:
  // ---- set by the template; its content spins
  float defaultGravityScale = 1;
  Ref<ParticleSystem> groundHitParticle;

  void Init(class Weapon* weapon, Vec2 direction, DamagePtr damageData, float speedScale) override;

 private:
  void EveryFrame() override;
  void OnBulletDealDamageInRigidbody(Healthable& enemy) override;
  void OnGroundHit() override;
  void OnFlightEnded() override;
  bool Penetrates() const override { return _piercing; }
  bool CanHitEnemy(const Healthable& enemy) const override;

  Inject<IAudioService> _audioService;
  Targets _passedEnemies;
  bool _piercing = false;
  int _ricochetCounter = 0;
  float _currentSpinSpeed = 0, _currentPostRicochetSpeedMultiplier = 0, _currentPostRicochetGravityScale = 0;
};

}  // namespace Game::inline Weapons
