#include "Features/Infrastructure/GameplayTools.hpp"

#include <numeric>

#include "Scripts/Extensions/RandomExtensions.hpp"

namespace Game::inline Infrastructure {

float GameplayTools::BalanceWeightByHistory(float baseWeight, float shown, float total, float coef) {
  float share = baseWeight / 100;
  share += (share - shown / std::max(total, 1.0f)) * coef;
  return std::max(share, 0.0f) * 100;
}

int GameplayTools::GetRandomWeightedIndex(std::span<const float> weights) {
  float left = std::accumulate(weights.begin(), weights.end(), 0.0f);
  for (size_t i = 0; i + 1 < weights.size(); ++i) {
    if (weights[i] > GetRandom(0.0f, left)) return int(i);
    left -= weights[i];
  }
  return std::max(0, int(weights.size()) - 1);
}

}  // namespace Game::inline Infrastructure
