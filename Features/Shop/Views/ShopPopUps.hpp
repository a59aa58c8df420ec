#pragma once

#include "Features/Shop/Views/ShopOfferView.hpp"
#include "Scripts/Modules/ViewSystem/BaseWindow.hpp"
#include "Scripts/Modules/ViewSystem/WindowCounters.hpp"

namespace Game::inline Shop {

// One offer. Only the tickets offer shows a counter.
class ShopOfferPopUp final : public BaseWindow, public ICountersSource {
 public:
  Ref<ShopOfferView> offer;
  ShopOfferType shownType = ShopOfferType::NoAds;

  void Build();
  std::vector<CurrencyType> CounterCurrencies() const override;
};

class ShopEnergyKitPopUp final : public BaseWindow {
 public:
  Ref<ShopFreeCardView> energyAdProduct;
  Ref<ShopProductList> energyProducts;

  void Build();

 private:
  Inject<ILocalizationService> _texts;
};

class ShopTicketsKitPopUp final : public BaseWindow {
 public:
  Ref<ShopProductList> ticketProducts;

  void Build();

 private:
  Inject<ILocalizationService> _texts;
};

}  // namespace Game::inline Shop
