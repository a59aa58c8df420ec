#include "Features/BoosterButton/BoosterBalanceConfig.hpp"

#include <algorithm>

namespace Game::inline BoosterButton {

std::vector<BoosterType> BoosterBalanceConfig::GetDefaultBoosters() const {
  std::vector<BoosterType> types;
  for (const BoosterBalanceData& row : boosters)
    if (row.unlockedByDefault && row.boosterType != BoosterType::none &&
        !std::count(types.begin(), types.end(), row.boosterType))
      types.push_back(row.boosterType);
  return types;
}

}  // namespace Game::inline BoosterButton
