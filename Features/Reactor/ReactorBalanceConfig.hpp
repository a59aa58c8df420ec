#pragma once
#include "Features/Reactor/ReactorMigrationData.hpp"

namespace Game::inline Reactor {

struct ReactorSummonOption {
  int count = 0;          // abilities at once
  int64_t price = 0;      // reactor tokens
  int64_t gemsPrice = 0;  // when the tokens aren't enough
};
BOOST_DESCRIBE_STRUCT(ReactorSummonOption, (), (count, price, gemsPrice))

struct ReactorLevelData {
  int level = 0;
  int cards = 0;                                  // to the next level; 0 makes this the last one
  OrderedMap<BoosterType, float> damagePercents;  // 25 is a quarter more
};
BOOST_DESCRIBE_STRUCT(ReactorLevelData, (), (level, cards, damagePercents))

struct ReactorBalanceConfig {
  ReactorSummonOption summonX1, summonX10;
  int freeSummonsPerDay = 0;
  OrderedMap<BoosterType, int> dropWeights;
  float probabilityK = 0;                // how much rare draws catch up
  std::vector<ReactorLevelData> levels;  // by rising level
  // Each level beyond the last adds the next of these to the one before: -1, -2 and so on, over and over.
  std::vector<ReactorLevelData> cycleRows;
  ReactorMigrationData migration;

  // Cards that it takes to bring an ability from level 1 to this one.
  int GetSpentCards(int abilityLevel) const;
};
BOOST_DESCRIBE_STRUCT(ReactorBalanceConfig, (),
                      (summonX1, summonX10, freeSummonsPerDay, dropWeights, probabilityK, levels, cycleRows,
                       migration))

}  // namespace Game::inline Reactor
