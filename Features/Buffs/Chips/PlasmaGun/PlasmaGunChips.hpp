#pragma once
#include "Features/Buffs/Chips/ChipBuff.hpp"
#include "Features/Weapons/Block/BlockWeapons.hpp"

namespace Game::inline Buffs {

// Its value reaches only the texts.
class PlasmaBigBulletBuff final : public ChipBuff<DefaultBuffComponent, BulletsBlockWeapon> {
  void ApplyBuff() override { _weapon->GetNormalAttackLogic().SetBulletsType(BulletType::BigPlasmaBullet); }
};

}  // namespace Game::inline Buffs
