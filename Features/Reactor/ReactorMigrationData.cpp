/*
 * Turns an old level into a booster level, by its exact row or by a formula above the table, and
 * into the reward of the nearest row at or below it.
 */
#include "Features/Reactor/ReactorMigrationData.hpp"

#include <algorithm>
#include <cmath>

namespace Game::inline Reactor {

int ReactorMigrationData::GetBoosterLevel(BoosterType type, int level) const {
  int highest = 0;
  for (const ReactorMigrationLevelRow& row : levels) {
    highest = std::max(highest, row.level);
    if (row.level != level) continue;
    const int* boosterLevel = row.boosterLevels.Find(type);
    return boosterLevel ? std::max(*boosterLevel, 1) : 1;
  }
  // A level missing below the highest row gives 1, and a p of 0 would divide by zero.
  if (level < highest || p == 0) return 1;
  // With k 2, n 10 and p 5, level 21 gives 2 * 10 / 5 + 10 = 14.
  float x = std::floor(k * float(level - n - 1) / float(p) + float(n));
  // Casting a float outside the range of int is undefined, so such a result becomes 1.
  return std::abs(x) < 0x1p31f ? std::max(int(x), 1) : 1;
}

const ReactorMigrationRewardRow* ReactorMigrationData::GetRewards(int level) const {
  const ReactorMigrationRewardRow* best = nullptr;
  for (const ReactorMigrationRewardRow& row : rewards)
    if (row.level <= level && (!best || row.level > best->level)) best = &row;
  return best;
}

}  // namespace Game::inline Reactor
