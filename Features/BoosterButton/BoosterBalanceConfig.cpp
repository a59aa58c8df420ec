#include "Features/BoosterButton/BoosterBalanceConfig.hpp"

#include "Scripts/Extensions/CollectionExtensions.hpp"

namespace Game::inline BoosterButton {

std::vector<BoosterType> BoosterBalanceConfig::GetDefaultBoosters() const {
  std::vector<BoosterType> types;
  for (const BoosterBalanceData& row : boosters)
    if (row.unlockedByDefault && row.boosterType != BoosterType::none && !Contains(types, row.boosterType))
      types.push_back(row.boosterType);
  return types;
}

}  // namespace Game::inline BoosterButton
