/*
 * Keeps the day's count of watched ads in the saved progress and pays for each claim. Asking for
 * the watches left also starts a new day, so a claim asks first.
 */
#include "Scripts/Features/CoinsForAds/CoinsForAdsService.hpp"

namespace Game::inline CoinsForAds {

int CoinsForAdsService::WatchesLeftToday() {
  if (int64_t today = _calendar->Today(); today != Data().dayTicks) {
    Data() = {.watchesToday = 0, .dayTicks = today};
    _common->SaveData();
  }
  // An ad that pays nothing isn't offered.
  if (CoinsPerWatch() < 1) return 0;
  // A limit lowered to 3 after 5 watches gives 0, not -2.
  return std::max(0, _configs->Get<CoinsForAdsConfig>().WatchesPerDay - Data().watchesToday);
}

bool CoinsForAdsService::TryClaimReward() {
  if (WatchesLeftToday() == 0) return false;
  ++Data().watchesToday;
  _common->SaveData();
  _rewards->ApplyReward({.CurrencyRewards = {{CurrencyType::SoftCurrency, CoinsPerWatch()}}});
  OnChanged();
  return true;
}

}  // namespace Game::inline CoinsForAds
