#pragma once
#include "Features/Buffs/Chips/ChipBuff.hpp"
#include "Features/Weapons/Laser/LaserWeapon.hpp"

namespace Game::inline Buffs {

// Value: percent more power.
class BigLaserBuff final : public ChipBuff<DefaultBuffComponent, LaserWeapon> {
  void ApplyBuff() override {
    _weapon->GetNormalAttackLogic().SetRayView(LaserRayType::Big);
    AttackPower().AddModifier<BigLaserDamageModifier>(Value(0), true);
  }
};

// Value: more rays. The second reaches only the texts.
class LaserIncrementShotsCountBuff final : public ChipBuff<DefaultBuffComponent, LaserWeapon> {
  void ApplyBuff() override {
    for (int i = 0; i < Count(0); ++i) _weapon->GetNormalAttackLogic().AddRay();
  }
};

// Each ray jumps on from its target. Values: jumps, percent more than the whole power that each of 31 ticks a
// second deals, so far below 0.
class LaserRicochetBulletBuff final : public ChipBuff<WeaponToEnemyBuff, LaserWeapon> {
 public:
  void Initialize(const std::shared_ptr<BuffData>& data, Weapon& weapon) override;
  void Refresh() override;
  void ApplyBuff(Healthable& enemy) override;
  void Update() override;

 private:
  using Joints = std::vector<Ref<AdditionalLaserRayViewComponent>>;

  void Connect(const Joints& joints);
  Healthable* ChooseEnd(const Healthable& start) const;
  void Include(Healthable& enemy);
  void DealDamage();

  std::vector<Joints> _additionalLaserJoints;  // of each ray
  Targets _includedTargets;
  Ref<Healthable> _originEnemy;
  InvokeActionByFrame _invokeActionByFrame{[this] { DealDamage(); }, 2};
};

}  // namespace Game::inline Buffs
