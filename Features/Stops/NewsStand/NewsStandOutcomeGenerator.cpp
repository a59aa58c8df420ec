/*
 * Draws the whole result of a scratch card before it is shown: first the winning prize, then the
 * number of scratches, then the order in which the prizes appear. The first two draws weigh the
 * configured chances against earlier drops and add their own result to `stats`. A board that fails
 * the check is refused before that, so the stats stay untouched. The draws work in positions of a
 * list of distinct prizes, which DrawCard turns back into reward indexes at the end.
 */
#include "Features/Stops/NewsStand/NewsStandOutcomeGenerator.hpp"

#include <map>
#include <numeric>

namespace Game::inline Stops {
namespace {

bool IsWellFormed(const NewsStandBoard& board, int rewardRows) {
  auto refuse = [](std::string_view format, auto... values) {
    Log::Gameplay::Error("[NewsStand] {0}", FillText(format, values...));
    return false;
  };
  if (board.bars.empty()) return refuse("No progress bars assigned on the game view.");
  for (const NewsStandBoard::Bar& bar : board.bars) {
    if (bar.rewardIndex < 0 || bar.rewardIndex >= rewardRows)
      return refuse("Progress bar RewardIndex {0} is out of config rewards range (0..{1}).", bar.rewardIndex,
                    rewardRows - 1);
    if (bar.target < 1)
      return refuse("Progress bar RewardIndex {0} has no slots (Target <= 0).", bar.rewardIndex);
  }
  if (board.cells < 1) return refuse("No cells assigned on the game view.");
  for (const NewsStandBoard::Bar& bar : board.bars) {
    if (bar.rewardIndex >= board.rewardSprites)
      return refuse(
          "A cell has only {0} sprites but reward index {1} is required. Align cell sprite pools with "
          "progress bars / config.",
          board.rewardSprites, bar.rewardIndex);
    // Whichever bar wins must fill within the cells. DrawCard relies on this when it cuts the
    // scratches to the number of cells.
    if (bar.target > board.cells)
      return refuse("Only {0} cells for a bar of {1} slots.", board.cells, bar.target);
  }
  return true;
}

// One of the keys, counted in `drops`.
int DrawWithPity(const std::vector<int>& keys, const std::vector<float>& weights, float k,
                 OrderedMap<int, int>& drops, Random& dice, const char* what) {
  // Drops are stored under the key itself, but the result is a position in `keys`. A key that has
  // never dropped counts as 0.
  std::vector<int> counts;
  for (int key : keys) counts.push_back(drops.contains(key) ? drops.at(key) : 0);
  int picked = GameplayTools::Pick(NewsStandOutcomeGenerator::ApplyPity(weights, counts, k), RollWith(dice));
  if (picked < 0) {
    Log::Gameplay::Warn("[NewsStand] {0} weights degenerated — falling back to uniform.", what);
    picked = dice.Index(keys.size());
  }
  ++drops[keys[size_t(picked)]];
  return picked;
}

int ChooseScratchCount(const NewsStandBalanceConfig& config, int winnerTarget, NewsStandStatsData& stats,
                       Random& dice) {
  // Without options the card has just the marks that fill the winner's bar. Otherwise the count is
  // a wish that BuildRevealSequence brings into range, while the stats keep the option as drawn.
  if (config.scratchCounts.empty()) return winnerTarget;
  std::vector<int> counts;
  std::vector<float> weights;
  for (const auto& option : config.scratchCounts)
    counts.push_back(option.count), weights.push_back(option.weight);
  return counts[size_t(
      DrawWithPity(counts, weights, config.scratchCountsK, stats.scratchCountDrops, dice, "scratch count"))];
}

}  // namespace

std::vector<int> NewsStandOutcomeGenerator::DrawCard(const NewsStandBalanceConfig& config,
                                                     const NewsStandBoard& board, NewsStandStatsData& stats,
                                                     Random& dice) {
  if (!IsWellFormed(board, int(config.rewards.size()))) return {};
  // Sorts the prizes and keeps the first bar of each: bars {2: 3, 0: 4, 2: 5} give universe {0, 2}
  // and targets {4, 3}. The lists below share these positions.
  std::map<int, int> firstBars;
  for (const NewsStandBoard::Bar& bar : board.bars) firstBars.emplace(bar.rewardIndex, bar.target);
  std::vector<int> universe, targets;
  std::vector<float> weights, scratchWeights;
  for (auto [rewardIndex, target] : firstBars) {
    universe.push_back(rewardIndex);
    targets.push_back(target);
    weights.push_back(config.rewards[size_t(rewardIndex)].weight);
    scratchWeights.push_back(config.rewards[size_t(rewardIndex)].scratchWeight);
  }

  int winner = DrawWithPity(universe, weights, config.rewardsK, stats.rewardDrops, dice, "reward");
  int scratches = ChooseScratchCount(config, targets[size_t(winner)], stats, dice);
  if (board.cells < scratches) {
    Log::Gameplay::Warn("[NewsStand] Only {0} cells for {1} scratches — sequence will be clamped.",
                        board.cells, scratches);
    scratches = board.cells;
  }
  std::vector<int> sequence = BuildRevealSequence(winner, scratches, targets, scratchWeights, RollWith(dice));
  for (int& prize : sequence) prize = universe[size_t(prize)];
  return sequence;
}

std::vector<float> NewsStandOutcomeGenerator::ApplyPity(std::span<const float> baseWeights,
                                                        std::span<const int> counts, float k) {
  // Weights become percents of their sum, and negative ones count as zero: 1, 3 and -2 give 25, 75
  // and 0, before the history of drops adjusts them.
  float sum = 0, total = std::accumulate(counts.begin(), counts.end(), 0.0f);
  for (float weight : baseWeights) sum += std::max(0.0f, weight);
  std::vector<float> weights;
  for (size_t i = 0; i < baseWeights.size(); ++i)
    weights.push_back(GameplayTools::BalanceWeightByHistory(
        sum > 0 ? 100 * std::max(0.0f, baseWeights[i]) / sum : 0, float(counts[i]), total, k));
  return weights;
}

int NewsStandOutcomeGenerator::MaxScratchCount(int winner, std::span<const int> targets) {
  // The winner takes all its marks and the other bars stop one short: targets {3, 3, 2} with
  // winner 0 give 3 + 2 + 1 = 6.
  int most = 0;
  for (size_t i = 0; i < targets.size(); ++i)
    most += int(i) == winner ? targets[i] : std::max(0, targets[i] - 1);
  return most;
}

std::vector<int> NewsStandOutcomeGenerator::BuildRevealSequence(int winner, int scratchCount,
                                                                std::span<const int> targets,
                                                                std::span<const float> scratchWeights,
                                                                const RollFn& roll) {
  std::vector<int> sequence, missing(targets.begin(), targets.end());  // marks that each bar still lacks
  // The winner's marks outrank the wish. With targets {3, 3} and winner 0 the range is 3 to 5, so
  // a wish of 1 gives 3 and a wish of 9 gives 5.
  const int length =
      std::max(targets[size_t(winner)], std::min(scratchCount, MaxScratchCount(winner, targets)));
  // `left` never falls below the winner's missing marks. Once they are equal, the remaining
  // scratches all go to the winner, so the last one fills its bar. With targets {3, 3}, winner 0
  // and length 4, a first pick of 1 leads to 1, 0, 0, 0.
  for (int left = length; left > 0; --left) {
    int pick = -1;
    if (missing[size_t(winner)] < left) {  // there is room for a mark that fills no bar
      std::vector<float> weights, even;
      for (size_t i = 0; i < missing.size(); ++i) {
        // A bar that lacks a single mark is out, the winner's too, or it would fill too early.
        weights.push_back(missing[i] > 1 ? scratchWeights[i] : 0);
        even.push_back(missing[i] > 1);
      }
      pick = GameplayTools::Pick(weights, roll);
      // When the weights pick nothing, the bars that still have room share the chance evenly.
      if (pick < 0) pick = GameplayTools::Pick(even, roll);
    }
    sequence.push_back(pick < 0 ? winner : pick);
    --missing[size_t(sequence.back())];
  }
  return sequence;
}

}  // namespace Game::inline Stops
