/*
 * Builds a gun record without storing it: first rank, clean, marked as new, every slot at the
 * first level, and with the gun's default parts on it, or none if the balance table lacks the gun.
 */
#include "Features/PlayerWeapon/PlayerWeaponDataFactory.hpp"

#include "Engine/Data/Enum.hpp"

namespace Game::inline PlayerWeapon {

PlayerWeaponData PlayerWeaponDataFactory::Create(PlayerWeaponType type) const {
  PlayerWeaponData data{
      .PlayerWeaponType = type, .Rank = DefaultRank, .Dirtiness = MaxDirtiness, .IsNew = true};
  for (const EnumMember& slot : MembersOf<PlayerWeaponPartType>())
    data.SlotLevels[PlayerWeaponPartType(slot.value)] = DefaultSLotLevel;
  if (const auto* weapon = _balanceService->GetWeaponBaseConfig(type))
    data.AppliedPartIDs = weapon->BaseParams.DefaultPartsIDs;
  return data;
}

}  // namespace Game::inline PlayerWeapon
