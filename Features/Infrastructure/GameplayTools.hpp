#pragma once
#include <functional>
#include <span>

#include "Engine/Core/Random.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Infrastructure {

// Gives a number from 0 to its argument, both included.
using RollFn = std::function<float(float most)>;
inline RollFn RollWith(Random& dice) {
  return [&dice](float most) { return dice.Number(0, most); };
}

struct GameplayTools {
  // The weight of an option that was drawn `shown` times out of `total`: one that came less often than its
  // share gains, one that came more often loses. With a `coef` of 0 it stays. Weights are parts of `whole`,
  // and none falls below `leastShare` of that.
  static float BalanceWeightByHistory(float baseWeight, float shown, float total, float coef,
                                      float whole = 100, float leastShare = 0);

  // An index, each as likely as its weight, with a roll for each one that is tried. Without any weight it is
  // the last one, of an empty list 0. The world's dice roll unless others are given.
  static int GetRandomWeightedIndex(std::span<const float> weights, RollFn roll = {});
  // The same with a single roll over the sum of the positive weights. Without any it is -1.
  static int Pick(std::span<const float> weights, const RollFn& roll);
};

}  // namespace Game::inline Infrastructure
