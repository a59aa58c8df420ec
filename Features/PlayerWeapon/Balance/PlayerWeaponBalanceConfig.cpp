#include "Features/PlayerWeapon/Balance/PlayerWeaponBalanceConfig.hpp"

namespace Game::inline PlayerWeapon {

const PlayerWeaponPartRarityWeightsConfig* PlayerWeaponBalanceConfig::GetPartRarityWeights(int level) const {
  const PlayerWeaponPartRarityWeightsConfig *lowest = nullptr, *best = nullptr;
  for (const PlayerWeaponPartRarityWeightsConfig& row : PartRarityWeights) {
    if (!lowest || row.Level < lowest->Level) lowest = &row;
    if (row.Level <= level && (!best || row.Level >= best->Level)) best = &row;
  }
  return best ? best : lowest;
}

}  // namespace Game::inline PlayerWeapon
