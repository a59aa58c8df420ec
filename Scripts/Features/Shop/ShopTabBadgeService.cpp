/*
 * Raises OnChanged when the dot goes on or off, and not at each event of its sources.
 */
#include "Scripts/Features/Shop/ShopTabBadgeService.hpp"

namespace Game::inline Shop {

void ShopTabBadgeService::Initialize() {
  // The tick is needed as well, since a new UTC day ends the muting without an event from the
  // shop.
  for (Event<>* event : {&_shop->OnChanged, &_dailyPack->OnChanged, &_offers->OnTick})
    _connections += event->Connect([this] { RaiseIfChanged(); });
}

bool ShopTabBadgeService::CanMuteAds() {
  return _shop->IsUnlocked() && (IsEnergyAdLit() || IsDailyPackLit()) &&
         _shopProgress->Model().shopTabAdsMutedDayUtcTicks != _calendar->UtcToday();
}

void ShopTabBadgeService::MuteAds() {
  if (!CanMuteAds()) return;
  _shopProgress->Model().shopTabAdsMutedDayUtcTicks = _calendar->UtcToday();
  _shopProgress->SaveData();
  RaiseIfChanged();
}

void ShopTabBadgeService::RaiseIfChanged() {
  // The new state is stored before the event, so a listener that leads back here doesn't raise it
  // twice.
  if (bool isLit = IsLit(); std::exchange(_wasLit, isLit) != isLit) OnChanged();
}

}  // namespace Game::inline Shop
