#pragma once
#include "Features/Buffs/Chips/ChipBuff.hpp"
#include "Features/Enemies/Mobs/MovableEnemy.hpp"
#include "Features/Weapons/Saw/Saw.hpp"

namespace Game::inline Buffs {

// Values: chance, percent of the power that a tick deals, seconds between ticks, seconds of bleeding.
class SawBleedBuff final : public ChipBuff<WeaponToEnemyBuff> {
  bool CanApplyToShield() const override { return false; }
  void ApplyBuff(Healthable& enemy) override {
    if (!dynamic_cast<MovableEnemy*>(&enemy) || !enemy.IsAlive()) return;
    if (!RollPercent(Value(0)) || Value(2) <= 0 || Value(3) <= 0) return;
    TakeDamageByTimeComponent::Bleed(enemy, {.Duration = Value(3), .TimeBetweenDamage = Value(2)},
                                     OutgoingPower() * Value(1) / 100, BlockWeaponBuffType::sawBleed);
  }
};

// Values: more blades in a shot, percent of the power that is kept.
class SawExtraSawBuff final : public ChipBuff<WeaponChangeMechanismBuff, SawBlockWeapon> {
  void ApplyBuff() override {
    _weapon->GetNormalAttackLogic().ReplaceShootingMechanism<SawBurstShootingMechanism>(Count(0));
    AttackPower().AddModifier<ValueMultiplier>(Value(1) / 100);
  }
};

// Value: percent of the power that is kept.
class SawPiercingBuff final : public ChipBuff<DefaultBuffComponent, SawBlockWeapon> {
  void ApplyBuff() override {
    _weapon->EnablePiercing();
    AttackPower().AddModifier<ValueMultiplier>(Value(0) / 100);
  }
};

}  // namespace Game::inline Buffs
