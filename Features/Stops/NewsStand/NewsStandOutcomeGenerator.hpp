#pragma once
#include "Features/Infrastructure/GameplayTools.hpp"
#include "Features/Stops/NewsStand/NewsStandBalanceConfig.hpp"
#include "Scripts/Modules/Progress/CommonModel.hpp"

namespace Game::inline Stops {

// What the window of the scratch card has room for.
struct NewsStandBoard {
  struct Bar {
    int rewardIndex = 0;
    int target = 0;  // marks that fill it
  };
  std::vector<Bar> bars;
  int cells = 0;
  int rewardSprites = 0;  // prizes that a cell can show
};

// Decides a scratch card before its first scratch.
struct NewsStandOutcomeGenerator {
  // The reward index under each scratch, in their order. The last one wins: it fills its bar, and no other
  // bar fills. The draws are counted in `stats`. Empty, and a line in the log, for a board that doesn't fit.
  static std::vector<int> DrawCard(const NewsStandBalanceConfig& config, const NewsStandBoard& board,
                                   NewsStandStatsData& stats, Random& dice);

  // Percents, after so many drops of each option.
  static std::vector<float> ApplyPity(std::span<const float> baseWeights, std::span<const int> counts,
                                      float k);
  // These two count in positions of `targets`.
  static int MaxScratchCount(int winner, std::span<const int> targets);
  static std::vector<int> BuildRevealSequence(int winner, int scratchCount, std::span<const int> targets,
                                              std::span<const float> scratchWeights, const RollFn& roll);
};

}  // namespace Game::inline Stops
