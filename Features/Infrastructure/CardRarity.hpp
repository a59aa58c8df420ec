#pragma once
#include <algorithm>

#include "Scripts/Modules/ViewSystem/Kit/Pieces.hpp"

namespace Game::inline Infrastructure {

// Of an index from 0, as tables have it. One beyond the rarities means the nearest.
constexpr Rarity CardRarity(int rarityIndex) {
  return Rarity(std::clamp(rarityIndex + 1, int(Rarity::Common), int(Rarity::Mythic)));
}

}  // namespace Game::inline Infrastructure
