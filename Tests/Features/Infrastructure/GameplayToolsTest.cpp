/*
 * Checks how weights are corrected by what was shown before, and how an index is drawn from
 * weights.
 */
#include "Features/Infrastructure/GameplayTools.hpp"

#include <gtest/gtest.h>

#include "Engine/World/World.hpp"

namespace Game {
namespace {

TEST(GameplayToolsTest, WhatCameTooSeldomWeighsMore) {
  struct {
    float base, shown, total, coef, weight;
  } cases[] = {
      {50, 0, 0, 1, 100}, {50, 5, 10, 1, 50}, {20, 8, 10, 2, 0}, {10, 3, 0.5f, 1, 0}, {30, 9, 10, 0, 30},
  };
  for (auto& [base, shown, total, coef, weight] : cases)
    EXPECT_FLOAT_EQ(GameplayTools::BalanceWeightByHistory(base, shown, total, coef), weight);
}

TEST(GameplayToolsTest, IndexesAreAsLikelyAsTheirWeights) {
  World world;
  auto draw = [](std::vector<float> weights) { return GameplayTools::GetRandomWeightedIndex(weights); };
  EXPECT_EQ(draw({}), 0);
  EXPECT_EQ(draw({5}), 0);
  // An index of weight 0 is passed over, but when nothing has weight the last index is returned.
  EXPECT_EQ(draw({0, 7}), 1);
  EXPECT_EQ(draw({0, 0, 0}), 2);
  int counts[3] = {};
  for (int i = 0; i < 10000; ++i) ++counts[draw({20, 30, 50})];
  EXPECT_NEAR(counts[0], 2000, 150);
  EXPECT_NEAR(counts[1], 3000, 150);
}

}  // namespace
}  // namespace Game
