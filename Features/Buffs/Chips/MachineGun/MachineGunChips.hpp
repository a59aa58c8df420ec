#pragma once
#include "Features/Buffs/Chips/ChipBuff.hpp"
#include "Features/Weapons/Block/BlockWeapons.hpp"

namespace Game::inline Buffs {

// Also the plasma gun's. Values: more bullets side by side, percent more power.
class IncrementBulletsCountBuff final : public ChipBuff<WeaponChangeMechanismBuff, BulletsBlockWeapon> {
  void ApplyBuff() override {
    _weapon->GetNormalAttackLogic().SetMultipleShooting(Count(0));
    AttackPower().AddModifier<WeaponDamageFromMachineGunExtraBulletModifier>(Value(1));
  }
};

// No more reloads. Value: percent more power.
class MachinegunBerserkBuff final : public ChipBuff<DefaultBuffComponent> {
  void ApplyBuff() override {
    _weapon->Stats.ReloadTime.AddModifier<ValueMultiplier>(0.0f);
    AttackPower().AddModifier<PercentModifier>(Value(0));
  }
};

// Its values reach only the texts.
class MachinegunExplosiveBulletBuff final : public ChipBuff<DefaultBuffComponent, BulletsBlockWeapon> {
  void ApplyBuff() override { _weapon->GetNormalAttackLogic().SetBulletsType(BulletType::ExplosiveBullet); }
};

}  // namespace Game::inline Buffs
