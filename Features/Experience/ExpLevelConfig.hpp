#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Experience {

struct ExpLevelData {
  int level = 0;  // as the player sees it
  float needExp = 0;
  bool isCycle = false;  // not a level, but the step for all levels beyond the last one
};
BOOST_DESCRIBE_STRUCT(ExpLevelData, (), (level, needExp, isCycle))

// What it takes to complete each level of a run.
struct ExpLevelConfig {
  std::vector<ExpLevelData> levels;

  // 1 for a level that the table doesn't cover.
  float GetNeedExpForLevel(int level) const;
};
BOOST_DESCRIBE_STRUCT(ExpLevelConfig, (), (levels))

}  // namespace Game::inline Experience
