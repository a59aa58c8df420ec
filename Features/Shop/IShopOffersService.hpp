#pragma once

#include "Scripts/Game.hpp"
#include "Scripts/Modules/Kinds/ShopOfferType.hpp"

namespace Game::inline Shop {

struct ShopProductConfig;

inline constexpr ShopOfferType OfferTypes[] = {ShopOfferType::NoAds,        ShopOfferType::StarterPack,
                                               ShopOfferType::EnergyOffer,  ShopOfferType::GemOffer,
                                               ShopOfferType::TicketsOffer, ShopOfferType::SkinOffer};

// The offers that come and go by the clock. Times left are seconds.
class IShopOffersService {
 public:
  virtual ~IShopOffersService() = default;

  Event<> OnChanged;  // an offer came or went
  Event<> OnTick;     // once a real second: the clock of all the shop's timers

  virtual const ShopProductConfig* GetProduct(ShopOfferType type) = 0;
  virtual bool IsActive(ShopOfferType type) = 0;
  virtual bool IsVisibleInShop(ShopOfferType type) = 0;
  virtual bool IsHubIconVisible(ShopOfferType type) = 0;
  // Only offers sell this skin, and none does now.
  virtual bool IsOfferSkinUnavailable(std::string_view skinId) = 0;
  static bool HasTimer(ShopOfferType type) { return type != ShopOfferType::NoAds; }
  virtual int64_t GetTimeLeft(ShopOfferType type) = 0;

  virtual bool IsNoAdsInEffect() = 0;
  virtual std::optional<int64_t> NoAdsTimeLeft() = 0;  // nothing when it lasts for ever
  virtual bool IsNoAdsWithoutTickets() = 0;

  // Before a level: each offer that is due, one after another.
  virtual Task<> TryAutoShow() = 0;
  // Over when the pop-up and its rewards are gone, or at once for an offer that isn't active.
  virtual Task<> ShowOffer(ShopOfferType type) = 0;
  virtual Task<> ShowTriggeredOffer(ShopOfferType type) = 0;  // counts as this level's showing

  virtual void NotifyLevelStarted() = 0;
  virtual void NotifyShopOpened() = 0;
  // Shows the gem offer, but only once until the program ends. Later it opens the Store page at the gems.
  virtual void HandleGemsShortage() = 0;
};

}  // namespace Game::inline Shop
