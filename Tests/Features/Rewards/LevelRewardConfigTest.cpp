/*
 * Looks up level rewards in a small table whose cycled rows repeat after its last level.
 */
#include "Features/Rewards/LevelRewardConfig.hpp"

#include <gtest/gtest.h>

namespace Game {
namespace {

TEST(LevelRewardConfigTest, CycledRowsComeOverAndOverBeyondTheTable) {
  LevelRewardConfig config{{{.Level = 1},
                            {.Level = 10, .IsCycled = true},
                            {.Level = 8, .IsCycled = true},
                            {.Level = 9, .IsCycled = true}}};
  // A missing row is written as 0. Beyond level 10 the rows 8, 9, 10 come round again, so 13 gives
  // 10 and 14 gives 8.
  struct {
    int level, row;
  } cases[] = {{0, 0}, {1, 1}, {5, 0}, {10, 10}, {11, 8}, {12, 9}, {13, 10}, {14, 8}};
  for (auto& [level, row] : cases) {
    const LevelRewardData* reward = config.GetReward(level);
    EXPECT_EQ(reward ? reward->Level : 0, row) << level;
  }
  config.Rewards = {{.Level = 1}};
  EXPECT_EQ(config.GetReward(2), nullptr);
}

}  // namespace
}  // namespace Game
