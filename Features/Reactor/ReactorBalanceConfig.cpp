#include "Features/Reactor/ReactorBalanceConfig.hpp"

#include <algorithm>
#include <cmath>

namespace Game::inline Reactor {

int ReactorBalanceConfig::GetSpentCards(int abilityLevel) const {
  if (abilityLevel <= 1 || levels.empty()) return 0;
  double sum = 0;  // holds every whole number that matters, and can't run over
  for (const ReactorLevelData& row : levels)
    if (row.level > 0 && row.level < abilityLevel) sum += row.cards;

  // Each cycle row counts once for every level from its first turn on, twice from its second, and so on.
  const ReactorLevelData& last = *std::ranges::max_element(levels, {}, &ReactorLevelData::level);
  std::vector<ReactorLevelData> steps = cycleRows;
  std::ranges::stable_sort(steps, std::greater(), &ReactorLevelData::level);
  double beyond = double(abilityLevel) - last.level - 1, cycle = double(steps.size());
  if (beyond > 0) sum += beyond * last.cards;
  for (double j = 0; j < std::min(beyond, cycle); ++j) {
    double turns = std::floor((beyond - j - 1) / cycle) + 1;
    sum += steps[size_t(j)].cards * (turns * (beyond - j) - cycle * turns * (turns - 1) / 2);
  }
  return int(std::clamp<double>(sum, 0, INT32_MAX));
}

}  // namespace Game::inline Reactor
