/*
 * Declares the shop's pop-ups, whose public fields are the handles for filling them. Build has to
 * run before the Refs are used.
 */
#pragma once

#include "Features/Shop/Views/ShopOfferView.hpp"
#include "Scripts/Modules/ViewSystem/LocalizedWindow.hpp"
#include "Scripts/Modules/ViewSystem/WindowCounters.hpp"

namespace Game::inline Shop {

// One offer. Only the tickets offer shows a counter.
class ShopOfferPopUp final : public BaseWindow, public ICountersSource {
 public:
  Ref<ShopOfferView> offer;
  // Kept apart from the view's own content, so it has to be set to the same type that `offer` is
  // given, or the counters won't match the card.
  ShopOfferType shownType = ShopOfferType::NoAds;

  void Build();
  std::vector<CurrencyType> CounterCurrencies() const override;
};

class ShopEnergyKitPopUp final : public LocalizedWindow {
 public:
  Ref<ShopFreeCardView> energyAdProduct;
  Ref<ShopProductList> energyProducts;

  void Build();
};

class ShopTicketsKitPopUp final : public LocalizedWindow {
 public:
  Ref<ShopProductList> ticketProducts;

  void Build();
};

}  // namespace Game::inline Shop
