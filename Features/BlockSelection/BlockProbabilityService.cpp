/*
 * Picks the table row for the train's length and weighs its rarities through the base class, which
 * shifts them by the recorded drops.
 */
#include "Features/BlockSelection/BlockProbabilityService.hpp"

namespace Game::inline BlockSelection {

BlockProbabilityService::Weights BlockProbabilityService::GetProbability() const {
  const BlocksProbabilityConfig& config = _configs->Get<BlocksProbabilityConfig>();
  auto wagons = int(std::ranges::count_if(_train->Blocks(), [](auto& block) { return !block->isMain; }));
  auto& rows = config.*_rows;
  // With 3 wagons and rows 1, 2 and 5, wanted is min(4, 3) = 3 and row 2 is taken.
  int wanted = std::min(wagons + 1, int(rows.size()));
  int row = 0;
  for (auto& [number, weights] : rows)
    if (number <= wanted) row = std::max(row, number);  // a missing row reads as the one below

  float k = config.BlocksProbabilityParams.*_k;
  const Weights* base = rows.Find(row);
  return Balance(
      base ? *base : Weights(), Drops(), k, _label,
      FillText("  Tower blocks: {0}  →  row: {1}  |  K: {2}  |  Total drops: {3}", wagons, row, k, Drops()));
}

}  // namespace Game::inline BlockSelection
