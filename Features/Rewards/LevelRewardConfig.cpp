/*
 * Finds a level's reward row, repeating the cycled rows past the table's end.
 */
#include "Features/Rewards/LevelRewardConfig.hpp"

namespace Game::inline Rewards {

const LevelRewardData* LevelRewardConfig::GetReward(int level) const {
  if (level <= 0) return nullptr;
  std::vector<const LevelRewardData*> cycled;
  int last = 0;
  for (const LevelRewardData& row : Rewards) {
    if (row.Level == level) return &row;
    if (row.IsCycled) cycled.push_back(&row);
    last = std::max(last, row.Level);
  }
  if (level <= last || cycled.empty()) return nullptr;
  std::ranges::stable_sort(cycled, {}, &LevelRewardData::Level);
  // With last 10 and cycled rows 8, 9 and 10, level 12 takes index 1, row 9.
  return cycled[size_t(level - last - 1) % cycled.size()];
}

}  // namespace Game::inline Rewards
