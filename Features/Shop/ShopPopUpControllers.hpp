#pragma once

#include "Features/Shop/ShopBinders.hpp"

namespace Game::inline Shop {

// What the offer pop-up and both kits do alike.
class ShopPopUpController {
 protected:
  struct Showing {
    Ref<BaseWindow> window;
    bool pausesGame = false;
    std::function<void()> refresh;  // at the start, after each change of the shop, and once a second
  };
  // Over when the window is closed and the rewards of a purchase in it are collected.
  Task<> RunPopUp(Showing showing);
  static std::function<void()> Closing(BaseWindow& window);

  Inject<IViewService> _views;
  Inject<IShopOffersService> _offers;

 private:
  Inject<IShopService> _shop;
  Inject<ShopRewardPresenter> _rewardPresenter;
  Inject<TimeScaleService> _timeScale;
};

// Each Show ends at once while its window is open already.

class ShopOfferPopUpController final : ShopPopUpController {
 public:
  Task<> Show(ShopOfferType type);

 private:
  Inject<ShopOfferBinder> _offerBinder;
  Inject<IGameContextService> _gameContext;
};

class ShopEnergyKitPopUpController final : ShopPopUpController {
 public:
  Task<> Show();

 private:
  Inject<ShopProductBinder> _productBinder;
};

class ShopTicketsKitPopUpController final : ShopPopUpController {
 public:
  Task<> Show();

 private:
  Inject<ShopProductBinder> _productBinder;
};

}  // namespace Game::inline Shop
