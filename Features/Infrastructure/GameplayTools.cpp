/*
 * Adjusts weights by what was drawn before and draws an index by weight, with one roll for each
 * option tried or a single roll.
 */
#include "Features/Infrastructure/GameplayTools.hpp"

#include <numeric>

#include "Scripts/Extensions/RandomExtensions.hpp"

namespace Game::inline Infrastructure {

float GameplayTools::BalanceWeightByHistory(float baseWeight, float shown, float total, float coef,
                                            float whole, float leastShare) {
  if (whole <= 0) return 0;
  float share = baseWeight / whole;
  // With 25 of 100, drawn once in 10 and a coef of 1, the share becomes 0.25 + 0.15 = 0.4.
  share += (share - shown / std::max(total, 1.0f)) * coef;
  return std::max(share, leastShare) * whole;
}

int GameplayTools::GetRandomWeightedIndex(std::span<const float> weights, RollFn roll) {
  if (!roll) roll = RollWith(World::Current().Dice());
  float left = std::accumulate(weights.begin(), weights.end(), 0.0f);
  for (size_t i = 0; i + 1 < weights.size(); ++i) {
    // For weights 1 and 3 the first wins a roll up to 4 in a quarter of the cases.
    if (weights[i] > roll(left)) return int(i);
    left -= weights[i];
  }
  return std::max(0, int(weights.size()) - 1);
}

int GameplayTools::Pick(std::span<const float> weights, const RollFn& roll) {
  float total = 0;
  for (float weight : weights) total += std::max(0.0f, weight);
  if (total <= 0) return -1;
  float rolled = roll(total), sum = 0;
  int picked = -1;
  // Weights of 0 or less are passed over. For 2, 0, 3 a roll of 2 gives index 2, and so does the
  // highest roll, 5.
  for (size_t i = 0; i < weights.size() && rolled >= sum; ++i)
    if (weights[i] > 0) picked = int(i), sum += weights[i];
  return picked;
}

}  // namespace Game::inline Infrastructure
