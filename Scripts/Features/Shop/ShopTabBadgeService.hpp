/*
 * Works out the dot afresh from the shop, the daily pack and the saved day of muting whenever it
 * is asked.
 */
#pragma once

#include "Features/Shop/IShopOffersService.hpp"
#include "Features/Shop/IShopService.hpp"
#include "Scripts/Features/DailyPack/IDailyPackService.hpp"
#include "Scripts/Features/Shop/IShopTabBadgeService.hpp"
#include "Scripts/GeneralServices/Calendar/RichDateTime.hpp"
#include "Scripts/Infrastructure/IInitializable.hpp"
#include "Scripts/Modules/Progress/ShopModel.hpp"

namespace Game::inline Shop {

class ShopTabBadgeService final : public IShopTabBadgeService, public IInitializable {
 public:
  void Initialize() override;

  // Muting silences the ad part only, so a free pack keeps the dot lit.
  bool IsLit() override { return CanMuteAds() || (_shop->IsUnlocked() && _dailyPack->IsFreeAvailable()); }
  // This and IsDailyPackLit ignore the lock and the muting, which CanMuteAds adds.
  bool IsEnergyAdLit() override { return _shop->EnergyAdWatchesLeft() > 0; }
  bool IsDailyPackLit() override { return _dailyPack->HasAttention(); }
  bool CanMuteAds() override;
  void MuteAds() override;

 private:
  void RaiseIfChanged();

  // Starts dark, so a dot that is lit from the beginning is announced at the first event of a
  // source.
  bool _wasLit = false;
  Connections _connections;
  Inject<IShopService> _shop;
  Inject<IShopOffersService> _offers;
  Inject<IShopProgress> _shopProgress;
  Inject<IDailyPackService> _dailyPack;
  Inject<RichDateTime> _calendar;
};

}  // namespace Game::inline Shop
