/*
 * Picks the row that holds for a game level and turns its two factors into a percentage on top of
 * the base damage.
 */
#include "Features/Passengers/Balance/SocialPassengersBalanceConfigService.hpp"

#include "Scripts/Extensions/MathExtensions.hpp"

namespace Game::inline Passengers {

// One pass, so rows may stand in any order. With rows from 1, 10 and 20, level 15 gets the row
// from 10.
const SocialPassengersBalanceData* SocialPassengersBalanceConfig::GetDataForLevel(int level) const {
  const SocialPassengersBalanceData *lowest = nullptr, *best = nullptr;
  for (const SocialPassengersBalanceData& row : Levels) {
    if (!lowest || row.GameLevel < lowest->GameLevel) lowest = &row;
    if (row.GameLevel <= level && (!best || row.GameLevel > best->GameLevel)) best = &row;
  }
  return best ? best : lowest;
}

float SocialPassengersBalanceConfigService::GetDamageIncreasePercent(int level) const {
  auto* row = _configs->Get<SocialPassengersBalanceConfig>().GetDataForLevel(level);
  // At level 10 with K1 = 2 and K2 = 5: 3 * 2 + 5 = 11 percent. The `max` keeps the root from a
  // negative number.
  return row ? std::sqrt(float(std::max(level - 1, 0))) * row->K1 + row->K2 : 0;
}

float SocialPassengersBalanceConfigService::GetFinalDamage(float baseDamage, int level) const {
  return PlusPercent(baseDamage, GetDamageIncreasePercent(level));
}

}  // namespace Game::inline Passengers
