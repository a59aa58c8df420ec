#pragma once
#include "Features/Buffs/BuffFactory.hpp"
#include "Features/Buffs/IBuffService.hpp"
#include "Features/Weapons/Block/IBlockWeaponService.hpp"

namespace Game {

// In the running game scene, as a card would give it.
inline void GiveChip(const BlockWeaponBuffBalanceConfig& row) {
  InGame<IBuffService>()->ApplySingleBuff(InGame<BuffFactory>()->Create(row));
}

inline const BuffFactory::Chips& ChipsOf(BlockWeaponType gun) { return InGame<BuffFactory>()->GetChips(gun); }

inline void MountWithChips(BlockWeaponType gun) {
  InGame<IBlockWeaponService>()->CreateNewBlockWeaponAndAttach(gun);
  for (const BlockWeaponBuffBalanceConfig* row : ChipsOf(gun)) GiveChip(*row);
}

}  // namespace Game
