#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline PlayerWeapon {

// A part's rarity is an index; higher is better.
struct PlayerWeaponPartRarity {
  static constexpr std::string_view Names[] = {"Common", "Rare", "Epic", "Legendary", "Mythic"};

  static std::string Name(int rarity) {
    return rarity >= 0 && rarity < int(std::size(Names)) ? std::string(Names[rarity])
                                                         : "#" + std::to_string(rarity);
  }
};

}  // namespace Game::inline PlayerWeapon
