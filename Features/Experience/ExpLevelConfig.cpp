/*
 * Looks up what a level needs, or extends the table beyond its highest row by a fixed step.
 */
#include "Features/Experience/ExpLevelConfig.hpp"

namespace Game::inline Experience {

float ExpLevelConfig::GetNeedExpForLevel(int level) const {
  const ExpLevelData *cycle = nullptr, *highest = nullptr;
  for (const ExpLevelData& row : levels) {
    if (row.level == level) return row.needExp;
    if (row.isCycle)
      cycle = &row;
    else if (!highest || row.level > highest->level)
      highest = &row;
  }
  if (!cycle || !highest) return 1;
  // With level 10 as the highest, needing 50, and a step of 5, level 12 needs 50 + 5 * 2 = 60.
  return highest->needExp + cycle->needExp * float(level - highest->level);
}

}  // namespace Game::inline Experience
