#pragma once
#include "Scripts/Game.hpp"
#include "Scripts/Modules/Kinds/BoosterType.hpp"

namespace Game::inline Reactor {

// Boosters had levels of their own before there was a reactor. These tables turn the level that a player had
// reached by then into what he owns in it.

struct ReactorMigrationLevelRow {
  int level = 0;
  OrderedMap<BoosterType, int> boosterLevels;
};
BOOST_DESCRIBE_STRUCT(ReactorMigrationLevelRow, (), (level, boosterLevels))

struct ReactorMigrationRewardRow {
  int level = 0;
  int64_t reactorTokens = 0;
  OrderedMap<BoosterType, int> cards;
};
BOOST_DESCRIBE_STRUCT(ReactorMigrationRewardRow, (), (level, reactorTokens, cards))

struct ReactorMigrationData {
  std::vector<ReactorMigrationLevelRow> levels;  // by rising level, like the rewards
  float k = 0;                                   // k, n and p go on where the levels end, unless p is 0
  int n = 0;
  int p = 0;
  std::vector<ReactorMigrationRewardRow> rewards;

  bool IsEmpty() const { return levels.empty() && rewards.empty(); }
  int GetBoosterLevel(BoosterType type, int level) const;  // 1 at least
  // Nothing for a player below the first row.
  const ReactorMigrationRewardRow* GetRewards(int level) const;
};
BOOST_DESCRIBE_STRUCT(ReactorMigrationData, (), (levels, k, n, p, rewards))

}  // namespace Game::inline Reactor
