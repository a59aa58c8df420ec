#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Stops {

struct ChestRarityWeight {
  int chestRarity = 0;
  int cardsRarity = 0;  // of the cards in it
  float chance = 0;     // percent that the chest holds something
};
BOOST_DESCRIBE_STRUCT(ChestRarityWeight, (), (chestRarity, cardsRarity, chance))

// The chests of abandoned places.
struct AbandonedChestsBalanceConfig {
  float coef = 0;  // how much earlier luck counts
  std::vector<ChestRarityWeight> rarities;
};
BOOST_DESCRIBE_STRUCT(AbandonedChestsBalanceConfig, (), (coef, rarities))

}  // namespace Game::inline Stops
