#pragma once
#include "Features/Infrastructure/IIconService.hpp"
#include "Features/PlayerWeapon/IPlayerWeaponService.hpp"
#include "Features/Weapons/Views/GameplayWeaponPartsView.hpp"

namespace Game::inline PlayerWeapon {

// What a gun of these parts shows. Of two parts for one slot the later counts.
inline WeaponPartSprites SpritesOf(const PlayerWeaponParts& parts, PlayerWeaponPartIconSize size,
                                   const IIconService& icons) {
  WeaponPartSprites sprites;
  for (const PlayerWeaponPartBalanceConfig* part : parts)
    if (part && size_t(part->PartType) < sprites.size())
      sprites[size_t(part->PartType)] = {
          icons.GetPlayerWeaponPart(part->ID, size),
          icons.GetPlayerWeaponPartOffset(part->WeaponType, part->PartType, size),
          icons.GetPlayerWeaponPartSortingOrder(part->WeaponType, part->PartType, size)};
  return sprites;
}

}  // namespace Game::inline PlayerWeapon
