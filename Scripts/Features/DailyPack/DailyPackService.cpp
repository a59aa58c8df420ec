/*
 * Gives a gem pack once for free and then for a limited number of ads each UTC day. Both claims
 * record themselves in the saved ShopModel and then go through Grant, which gives, saves and tells
 * listeners.
 */
#include "Scripts/Features/DailyPack/DailyPackService.hpp"

#include "Features/Shop/LogFailure.hpp"

namespace Game::inline Shop {

// A clock that was set back keeps the count.
void DailyPackService::RestoreWatches() {
  ShopModel& saved = Saved();
  int64_t today = _calendar->UtcToday();
  if (saved.dailyPackWatchesUsed < 1 || saved.dailyPackDayUtcTicks == today) return;
  // With 3 watches used on day 10 and the clock back at day 9, the stamp becomes 9 and the 3 stay;
  // they are cleared when day 10 comes.
  if (saved.dailyPackDayUtcTicks > today)
    saved.dailyPackDayUtcTicks = today;
  else
    saved.dailyPackWatchesUsed = 0;
  _shopProgress->SaveData();
}

int DailyPackService::WatchesLeft() {
  RestoreWatches();
  // If the config drops to 2 watches after 3 were used, the answer is 0, not -1.
  return std::max(0, Watches() - Saved().dailyPackWatchesUsed);
}

int64_t DailyPackService::ResetTimeLeft() {
  return SecondsUntil(_calendar->UtcToday() + RichDateTime::TicksPerDay, _calendar->UtcNow());
}

bool DailyPackService::IsTutorialDue() {
  return IsFreeAvailable() && _shop->IsUnlocked() &&
         _generalProgress->LevelShowNumber() >= _config->Config().DailyPackTutorialLevel;
}

bool DailyPackService::TryClaimFree() {
  if (!IsFreeAvailable()) return false;
  Saved().dailyPackFreeClaimed = true;
  Grant();
  return true;
}

bool DailyPackService::TryClaimAd() {
  // WatchesLeft also clears an older day's count, so the increment below starts from today's.
  if (!IsEnabled() || !Saved().dailyPackFreeClaimed || WatchesLeft() < 1) return false;
  Saved().dailyPackDayUtcTicks = _calendar->UtcToday();
  ++Saved().dailyPackWatchesUsed;
  Grant();
  return true;
}

void DailyPackService::Grant() {
  LogFailure("Giving the daily pack", [this] {
    _rewards->ApplyReward({.CurrencyRewards = {{CurrencyType::Gem, Reward()}}}, RewardFlightData::Deferred());
  });
  // After the claim was recorded and before listeners are told.
  _shopProgress->SaveData();
  LogFailure("Showing the claim", OnChanged);
}

}  // namespace Game::inline Shop
