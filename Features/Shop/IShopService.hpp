#pragma once

#include "Scripts/Game.hpp"

namespace Game::inline Shop {

enum class ShopSection;
struct ShopProductConfig;

// Sells the products of the shop's table, for gems or through the store.
class IShopService {
 public:
  virtual ~IShopService() = default;

  Event<> OnChanged;  // anything that the shop shows
  Event<const ShopProductConfig&> OnPurchased;
  Event<ShopSection> OnSectionRequested;

  // Once at the start, when the saves are loaded.
  virtual void Initialize() = 0;

  virtual bool IsUnlocked() = 0;
  virtual bool IsNoAdsActive() = 0;

  virtual std::string GetPriceText(const ShopProductConfig& product) = 0;
  virtual std::string GetOldPriceText(const ShopProductConfig& product) = 0;  // empty when there is none
  virtual bool CanAfford(const ShopProductConfig& product) = 0;
  // True when it is paid and granted. Counters hide what can fly until the caller reveals it, so screens buy
  // through ShopRewardPresenter.
  virtual Task<bool> Buy(const ShopProductConfig& product) = 0;
  virtual Task<bool> RestorePurchases() = 0;

  // Energy for an ad, a few times in a window that starts with the first claim.
  virtual int EnergyAdReward() = 0;
  virtual int EnergyAdWatches() = 0;
  virtual int EnergyAdWatchesLeft() = 0;
  virtual int64_t EnergyAdCooldownLeft() = 0;  // seconds
  virtual bool TryClaimEnergyAd() = 0;         // deferred, like Buy

  // Unlocks the Store tab, also before the shop's level, and goes to that section.
  virtual void Open(ShopSection section) = 0;
  virtual Task<> OpenAsync(ShopSection section) = 0;
  // The lobby is left: an opening that still waits for the tab ends.
  virtual void StopOpening() = 0;

  // Over when the pop-up and its rewards are gone.
  virtual Task<> ShowEnergyKit() = 0;
  virtual Task<> ShowTicketsKit() = 0;  // only while the shop is unlocked
};

}  // namespace Game::inline Shop
