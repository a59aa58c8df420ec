/*
 * Puts the shop's rules behind two interfaces: screens work with IShopService, and billing reports
 * its purchases through IShopPurchaseReceiver. Prices, limits and rewards come from the config
 * table and lasting state lives in the saved ShopModel, so the service itself holds just a
 * subscription and the token of a pending opening. Initialize has to run before money purchases,
 * as it hands billing its receiver. The refill handler turns a lack of currency into a call of
 * this service or of the offers.
 */
#pragma once

#include "Features/Global/UI/CurrencyFlight/ICurrencyFlightService.hpp"
#include "Features/Global/UI/Toolbar/IToolbarService.hpp"
#include "Features/HeroSkins/IHeroSkinService.hpp"
#include "Features/Shop/IShopOffersService.hpp"
#include "Features/Shop/IShopService.hpp"
#include "Features/Shop/ShopBillingService.hpp"
#include "Features/Shop/ShopPopUpControllers.hpp"
#include "Features/Shop/ShopStoreOverlay.hpp"
#include "Scripts/Features/CurrencyRefill/ICurrencyRefillService.hpp"
#include "Scripts/GeneralServices/Currency/BaseCurrencyService.hpp"
#include "Scripts/Modules/Progress/IGeneralProgressService.hpp"
#include "Scripts/Modules/ViewSystem/IWindowRegistry.hpp"

namespace Game::inline Shop {

class ShopService final : public IShopService, public IShopPurchaseReceiver {
 public:
  void Initialize() override;

  bool IsUnlocked() override;
  // Worked out from the clock at each call, so a timed effect ends without an event.
  bool IsNoAdsActive() override { return Saved().IsNoAdsActive(_calendar->UtcNow()); }

  std::string GetPriceText(const ShopProductConfig& product) override {
    return _billing->GetPriceText(product);
  }
  std::string GetOldPriceText(const ShopProductConfig& product) override {
    return _billing->GetOldPriceText(product);
  }
  bool CanAfford(const ShopProductConfig& product) override;
  Task<bool> Buy(const ShopProductConfig& product) override;
  Task<bool> RestorePurchases() override;
  // With `showRewards` the amounts that can fly are deferred, and the caller must have them
  // revealed, as ShopRewardPresenter does. Without it they go straight to the counters.
  void GrantPurchase(const ShopProductConfig& product, bool showRewards) override;
  void RestorePurchase(const ShopProductConfig& product) override;

  int EnergyAdReward() override { return Table().EnergyAdReward; }
  // A reward of zero turns the whole offer off: no watches, so none left and no claim succeeds.
  int EnergyAdWatches() override { return EnergyAdReward() > 0 ? Table().EnergyAdWatches : 0; }
  // Ends a cooldown that has run out before it counts, so this getter may write the save.
  int EnergyAdWatchesLeft() override;
  // In seconds, and 0 while no watch has been used.
  int64_t EnergyAdCooldownLeft() override;
  // Uses up one watch and grants the energy as deferred; false when none is left.
  bool TryClaimEnergyAd() override;

  void Open(ShopSection section) override { Run(OpenAsync(section), "Opening the shop"); }
  Task<> OpenAsync(ShopSection section) override;
  // The old token is cancelled and a fresh one is ready for the next opening.
  void StopOpening() override { _opening.Renew(); }
  Task<> ShowEnergyKit() override;
  Task<> ShowTicketsKit() override;

 private:
  const ShopConfig& Table() const { return _config->Config(); }
  // Gives the live model; a change lasts only after SaveData.
  ShopModel& Saved() const { return _shopProgress->Model(); }
  void Give(CurrencyType type, int amount, bool isDeferred);
  bool MarkOwned(const ShopProductConfig& product);
  void RefreshEnergyAdWindow();

  CancelSource _opening;
  Connection _onProducts;
  Inject<ShopConfigService> _config;
  Inject<IShopProgress> _shopProgress;
  Inject<IGeneralProgressService> _generalProgress;
  Inject<RichDateTime> _calendar;
  Inject<IShopBillingService> _billing;
  Inject<ShopStoreOverlay> _storeOverlay;
  Inject<GemCurrencyService> _gems;
  Inject<ICurrencyFlightService> _flights;
  Inject<IHeroSkinService> _skins;
  Inject<IToolbarService> _toolbar;
  Inject<ShopEnergyKitPopUpController> _energyKitController;
  Inject<ShopTicketsKitPopUpController> _ticketsKitController;
  InGame<IGlobalRewardsService> _rewards;
};

// Sends a player who wants gems, energy or tickets to the shop.
class ShopCurrencyRefillHandler final : public ICurrencyRefillHandler {
 public:
  CurrencyRefillPriority Priority() const override { return CurrencyRefillPriority::Purchase; }
  bool Supports(CurrencyType type) const override;
  // Supports looks only at the currency and the config; the player must also have reached the
  // shop's level.
  bool CanHandle(const CurrencyRefillRequest& request) override {
    return Supports(request.CurrencyType) && _shop->IsUnlocked();
  }
  void Handle(const CurrencyRefillRequest& request) override;

 private:
  void HideWindowsAboveShop();

  Inject<ShopConfigService> _config;
  Inject<IShopService> _shop;
  Inject<IShopOffersService> _offers;
  Inject<IWindowRegistry> _windows;
};

}  // namespace Game::inline Shop
