#pragma once
#include "Features/Buffs/Chips/ChipBuff.hpp"
#include "Features/Enemies/Movement/EnemyRigidbodyMover.hpp"
#include "Features/Weapons/Boomerang/BoomerangWeapon.hpp"

namespace Game::inline Buffs {

// Values: chance, percent of the power that a tick deals, seconds of burning, seconds between ticks.
class BoomerangBurnBuff final : public LongDamageBuff {
  void ApplyBuff(Healthable& enemy) override {
    if (RollPercent(Value(0))) LongDamageBuff::ApplyBuff(enemy);
  }
  ContinuousDamageBuffData BurnData() const override { return {Value(1) / 100, Value(2), Value(3)}; }
  float GetDamage() const override { return AttackPower().Value(); }
};

// Values: more boomerangs in a volley, percent of the power that is kept.
class BoomerangExtraBulletBuff final : public ChipBuff<WeaponChangeMechanismBuff, BoomerangBlockWeapon> {
  void ApplyBuff() override {
    _weapon->GetNormalAttackLogic().SetMultipleShooting(Count(0));
    AttackPower().AddModifier<ValueMultiplier>(Value(1) / 100);
  }
};

// Values: chance, impulse.
class BoomerangKnockbackBuff final : public ChipBuff<WeaponToEnemyBuff> {
  void ApplyBuff(Healthable& enemy) override {
    auto* mover = enemy.Object().Find<EnemyRigidbodyMover>();
    if (RollPercent(Value(0)) && mover) mover->KnockBack(Value(1));
  }
};

}  // namespace Game::inline Buffs
