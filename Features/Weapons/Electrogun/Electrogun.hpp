#pragma once
#include "Features/Weapons/Block/BlockWeapons.hpp"
#include "Features/Weapons/Bullets/RigidbodyBullet.hpp"

namespace Game::inline Weapons {

class ElectrogunBlockWeapon final : public BulletsBlockWeapon {
 public:
  using BulletsBlockWeapon::BulletsBlockWeapon;

  Event<Healthable&> OnBulletHitEnemy;  // after the hit, so the enemy may be dead

  // Does nothing for a gun of another kind, and for none.
  static void NotifyBulletHit(Weapon* weapon, Healthable& enemy);
};

// The usual bullet, and a fan of pellets around it.
class ElectrogunShotgunShootingMechanism final : public BulletShootingMechanism {
 public:
  struct Pellets {
    std::function<BaseBullet&()> factory;
    int count = 0;
    float spreadAngle = 0;    // degrees from the first to the last
    float damagePercent = 0;  // of a hit
  };
  ElectrogunShotgunShootingMechanism(ShootingMechanismData data, Pellets pellets)
      : BulletShootingMechanism(std::move(data)), _pellets(std::move(pellets)) {}

 private:
  void Shoot() override;

  const Pellets _pellets;
};

// The electrogun's ball. It grows as it flies, and only the lower road stops it.
class ElectroGunBlowBullet final : public BlowBullet {
 public:
  EffectName onHitGroundFrontEffect = EffectName::None;  // set by the template

  void Init(class Weapon* weapon, Vec2 direction, DamagePtr damageData, float speedScale) override;

 private:
  void OnBulletDealDamageInRigidbody(Healthable& enemy) override;
  void OnGroundHit() override;
  int BulletSortingOrder() const override;
};

class ElectrogunBoosterBullet final : public BulletWithBlowEffect {
  void OnBulletDealDamageInRigidbody(Healthable& enemy) override;
};

// A bolt that passes through enemies as far as it reaches. It brings no buffs.
class ElectrogunDischargeBullet final : public PenetrationBullet {
 public:
  EffectName onHitGroundFrontEffect = EffectName::None;  // set by the template

  void SetMaxDistance(float distance) { _maxDistance = distance; }  // 0: no limit
  void Init(class Weapon* weapon, Vec2 direction, DamagePtr damageData, float speedScale) override;

 private:
  void PhysicsStep() override;
  void OnBulletDealDamageInRigidbody(Healthable& enemy) override;
  void OnGroundHit() override;
  int BulletSortingOrder() const override;

  Vec2 _startPosition;
  float _maxDistance = 0;
};

// Lightning between two enemies. An end stays where its enemy died.
class ElectroChainEffectView final : public Component {
 public:
  // The view of a pooled effect EffectName::ElectroGunChainLightning, whose particles go to the far end.
  static ElectroChainEffectView& On(EffectPlayer& effect);

  void Follow(Healthable* from, Vec2 fromFallback, Healthable* to, Vec2 toFallback);

 protected:
  void LateFrame() override { Stretch(); }
  void Disabled() override { _from = _to = nullptr; }

 private:
  void Stretch();

  Ref<SceneObject> _arc, _endRoot;
  Ref<Healthable> _from, _to;
  Vec2 _fromPosition, _toPosition;
};

}  // namespace Game::inline Weapons
