#pragma once
#include <cstdint>

#include "Scripts/Game.hpp"
#include "Scripts/Modules/Kinds/PassengerType.hpp"

namespace Game::inline Passengers {

// How passengers are found and bettered between the runs.

struct PassengerSingleParams {
  int summonX1Count = 0, summonX10Count = 0;  // cards
  int freeSummonsPerDay = 0;
  int64_t summonX1Price = 0, summonX10Price = 0;  // passenger tokens
  int64_t summonX1PriceGems = 0, summonX10PriceGems = 0;
  float probabilityK = 0;  // how strongly a rarity that came too seldom is preferred
  int64_t bossReward = 0;
};
BOOST_DESCRIBE_STRUCT(PassengerSingleParams, (),
                      (summonX1Count, summonX10Count, freeSummonsPerDay, summonX1Price, summonX10Price,
                       summonX1PriceGems, summonX10PriceGems, probabilityK, bossReward))

struct PassengerSummonOption {
  int count = 0;
  int64_t price = 0;
};
BOOST_DESCRIBE_STRUCT(PassengerSummonOption, (), (count, price))

// Percent, by rarity.
struct PassengerRarityWeights {
  std::vector<int> summon, inGame;
};
BOOST_DESCRIBE_STRUCT(PassengerRarityWeights, (), (summon, inGame))

struct PassengerLevelData {
  int level = 0;  // from 1
  int cards = 0;
  int64_t coins = 0;
  float cooldownPercent = 0;
  int towerLevel = 0;  // that the train must have
  OrderedMap<PassengerType, float> statPercents;
};
BOOST_DESCRIBE_STRUCT(PassengerLevelData, (),
                      (level, cards, coins, cooldownPercent, towerLevel, statPercents))

struct PassengerUpgradeBalanceConfig {
  PassengerSingleParams singleParams;
  std::vector<PassengerSummonOption> summonOptions;
  PassengerRarityWeights rarityWeights;
  std::vector<PassengerLevelData> levels;
  std::vector<PassengerLevelData> cycleRows;  // added again and again beyond the last level
};
BOOST_DESCRIBE_STRUCT(PassengerUpgradeBalanceConfig, (),
                      (singleParams, summonOptions, rarityWeights, levels, cycleRows))

}  // namespace Game::inline Passengers
