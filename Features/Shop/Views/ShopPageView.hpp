#pragma once

#include <map>

#include "Engine/UI/ScrollView.hpp"
#include "Features/Shop/Views/ShopOfferView.hpp"
#include "Scripts/Modules/ViewSystem/LocalizedWindow.hpp"

namespace Game::inline Shop {

// The Store page: offers, then gems, energy and tickets, in one list below an awning.
class ShopPageView final : public LocalizedWindow {
 public:
  struct Section {
    Ref<UIRect> heading;
    Ref<ShopProductList> products;
  };

  Ref<ScrollView> scroll;
  std::map<ShopOfferType, Ref<ShopOfferView>> offers;
  std::map<ShopSection, Section> sections;
  Ref<ShopFreeCardView> dailyPack, energyAdProduct;

  void Build();

 private:
  void AddHeading(ShopSection section, std::string_view key);
  void AddAwning(UIRect& content);
};

}  // namespace Game::inline Shop
