#pragma once

#include "Features/Shop/IShopOffersService.hpp"
#include "Features/Shop/ShopRewardPresenter.hpp"
#include "Features/Shop/Views/ShopOfferView.hpp"
#include "Scripts/GeneralServices/GameModes/IGameContextService.hpp"

// They fill the cards of page, pop-up and kits, at any time and as often as those like. A purchase belongs to
// the presenter, never to its card.
namespace Game::inline Shop {

class ShopProductBinder final {
 public:
  using Shortage = std::function<void(ShopProductView& card)>;

  // Without `onShortage` a product that is too dear does nothing.
  void BindProducts(ShopProductList& list, ShopSection section, std::function<void()> onBought,
                    Shortage onShortage);
  // Called again each second, so that its timer runs.
  void BindEnergyAd(ShopFreeCardView& card, std::function<void()> onRewarded);

 private:
  void HandleEnergyAdRewarded(const std::function<void()>& onRewarded);

  Inject<IShopService> _shop;
  Inject<ShopConfigService> _config;
  Inject<ShopRewardPresenter> _rewardPresenter;
};

class ShopOfferBinder final {
 public:
  // An offer without a product leaves the card as it is.
  void Bind(ShopOfferView& card, ShopOfferType type, std::function<void()> onBought);
  void RefreshTimer(ShopOfferView& card, ShopOfferType type);

 private:
  Inject<IShopService> _shop;
  Inject<IShopOffersService> _offers;
  Inject<IGameContextService> _gameContext;
  Inject<Mirvex> _mirvex;
  Inject<ShopRewardPresenter> _rewardPresenter;
};

}  // namespace Game::inline Shop
