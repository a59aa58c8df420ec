#pragma once
#include <span>

#include "Scripts/Game.hpp"

namespace Game::inline Infrastructure {

struct GameplayTools {
  // The weight of an option that was drawn `shown` times out of `total`: one that came less often than its
  // share gains, one that came more often loses. Weights are percents; with a `coef` of 0 they stay.
  static float BalanceWeightByHistory(float baseWeight, float shown, float total, float coef);

  // An index, each as likely as its weight. Without any weight it is the last one, of an empty list 0.
  static int GetRandomWeightedIndex(std::span<const float> weights);
};

}  // namespace Game::inline Infrastructure
