/*
 * Pins how the reactor's tables are read, with small hand-made tables built in place so that no
 * game is started. Lookups are tried inside a table, beyond its end and where nothing fits.
 */
#include <gtest/gtest.h>

#include "Features/Reactor/ReactorBalanceConfig.hpp"

namespace Game {
namespace {

TEST(ReactorBalanceTest, BoosterLevelsOfOldSavesFollowTheTableAndThenTheFormula) {
  std::vector<ReactorMigrationLevelRow> rows = {{10, {{BoosterType::ghost, 3}}},
                                                {20, {{BoosterType::ghost, 6}}}};
  // Level 15 lies between rows 10 and 20 and gets 1, so the lower row's 3 isn't carried over.
  struct {
    ReactorMigrationData data;
    BoosterType type;
    int level, expected;
  } cases[] = {
      {{.levels = rows}, BoosterType::ghost, 20, 6},
      {{.levels = rows}, BoosterType::drones, 10, 1},
      {{.levels = rows, .k = 0.5f, .n = 10, .p = 2}, BoosterType::ghost, 15, 1},
      {{.levels = rows, .k = 0.5f, .n = 10, .p = 2}, BoosterType::ghost, 30, 14},
      {{.levels = rows, .k = 0.5f, .n = 10}, BoosterType::ghost, 30, 1},
      {{.levels = rows, .k = 0.1f, .p = 1}, BoosterType::ghost, 21, 2},
      {{.k = 0.1f, .p = 1}, BoosterType::ghost, 5, 1},
  };
  for (auto& [data, type, level, expected] : cases) EXPECT_EQ(data.GetBoosterLevel(type, level), expected);
}

TEST(ReactorBalanceTest, RewardsAreThoseOfTheHighestRowReached) {
  ReactorMigrationData data{.rewards = {{1, 10, {}}, {5, 20, {}}, {5, 30, {}}}};
  // Two rows share level 5, and the first of them wins.
  EXPECT_EQ(data.GetRewards(7)->reactorTokens, 20);
  EXPECT_EQ(data.GetRewards(0), nullptr);
}

TEST(ReactorBalanceTest, SpentCardsGoOnBeyondTheTable) {
  ReactorBalanceConfig config{.levels = {{1, 2, {}}, {2, 4, {}}, {3, 6, {}}},
                              .cycleRows = {{-1, 1, {}}, {-2, 3, {}}}};
  // Cycle rows add to the price before them: after 6 come 6+1=7, 7+3=10 and 10+1=11, hence 12, 19,
  // 29, 40.
  int expected[] = {0, 2, 6, 12, 19, 29, 40};
  for (int level = 1; level <= 7; ++level) EXPECT_EQ(config.GetSpentCards(level), expected[level - 1]);
  // The sum stops at the largest int instead of overflowing.
  EXPECT_EQ(config.GetSpentCards(INT32_MAX), INT32_MAX);
  EXPECT_EQ(ReactorBalanceConfig().GetSpentCards(9), 0);
}

}  // namespace
}  // namespace Game
