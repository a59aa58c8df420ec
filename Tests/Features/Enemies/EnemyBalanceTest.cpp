/*
 * Checks how enemy balance tables are read: which growth row a level takes, how start health is
 * scaled, and which error names a gap. The tables are filled by hand in each test, so no shipped
 * data is involved.
 */
#include <gmock/gmock.h>

#include "Features/Enemies/Balance/EnemyBalanceConfig.hpp"

namespace Game {
namespace {

using testing::HasSubstr;

EnemyBalanceGrowthData Row(int level, bool isCycled = false) {
  return {.Level = level, .IsCycled = isCycled, .MultipliersByStage = {{1, float(level)}}};
}

TEST(EnemyBalanceTest, LevelsBeyondTheTableTakeItsCycle) {
  EnemyBalanceGrowthConfig growth;
  for (int level = 1; level <= 10; ++level) growth.GrowthData.push_back(Row(level, level >= 8));
  struct {
    // With 12 designs, levels 11 and 12 stay on the last row, 10; level 13 starts the cycle at 8,
    // 15 is at 10 and 16 is back at 8. With 4 designs, level 11 starts the cycle at once.
    int level, designs, row;
  } cases[] = {{7, 12, 7}, {11, 12, 10}, {12, 12, 10}, {13, 12, 8}, {15, 12, 10}, {16, 12, 8}, {11, 4, 8}};
  for (auto [level, designs, row] : cases)
    EXPECT_EQ(growth.GetGrowthData(level, designs).Level, row) << "level " << level;
}

TEST(EnemyBalanceTest, HealthGrowsWithStageAndLevel) {
  EnemyBalanceConfig balance;
  balance.DataByType[EnemyBalanceType::MediumMob].StartHealth = 100;
  balance.HealthGrowth.GrowthData = {{1, false, {{1, 1.0f}}}, {3, false, {{1, 1.0f}, {2, 1.2f}, {3, 1.5f}}}};
  balance.HealthGrowth.LevelUpData = {{1, 0.1f, 1.05f}, {10, 0, 0}};
  // stageIndex counts from 0 and the table's stages from 1, so index 1 takes 1.2, and index 7,
  // past the end, keeps the last, 1.5. Level 3 adds a factor of 2.3025: 100 * 1.2 * 2.3025 =
  // 276.3.
  struct {
    int level, stageIndex;
    float health;
  } cases[] = {{1, 0, 100}, {3, 1, 276.3f}, {3, 7, 345.375f}};
  for (auto [level, stageIndex, health] : cases)
    EXPECT_NEAR(balance.GetHealth(level, 3, stageIndex, EnemyBalanceType::MediumMob), health, 0.01f);
}

TEST(EnemyBalanceTest, WhatTheTableDoesNotCoverSaysSo) {
  EnemyBalanceGrowthConfig growth;
  auto ask = [&](int level, int stageIndex) {
    try {
      growth.GetScaledValue(1, level, 1, stageIndex);
      return std::string();
    } catch (const std::exception& error) {
      return std::string(error.what());
    }
  };
  EXPECT_THAT(ask(1, 0), HasSubstr("health growth balance is not configured."));
  // Stage 2 is left out of level 1, and levels 2 and 3 lie between the rows, so each question
  // below meets a different gap. The last one finds its row and fails on the empty level-up table.
  growth.GrowthData = {{1, false, {{1, 1.0f}, {3, 1.0f}}}, Row(4)};
  EXPECT_THAT(ask(3, 0), HasSubstr("not configured for level 3"));
  EXPECT_THAT(ask(1, 1), HasSubstr("not configured for level 1, stage 2"));
  EXPECT_THAT(ask(5, 0), HasSubstr("does not contain cycled levels"));
  EXPECT_THAT(ask(1, 0), HasSubstr("level-up balance is not configured"));
  EXPECT_THROW(EnemyBalanceConfig().Get(EnemyBalanceType::MiniMobAxe), std::out_of_range);
}

}  // namespace
}  // namespace Game
