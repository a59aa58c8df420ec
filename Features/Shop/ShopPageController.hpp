/*
 * Joins the Store page's view to the shop's services, and follows which free cards the player has
 * seen. Initialize fetches the view and subscribes, and must come before Show, which does nothing
 * without a view. The page's controller begins the tracker at each showing and ends it on hiding.
 */
#pragma once

#include "Features/InfoTooltip/IInfoTooltipService.hpp"
#include "Features/Shop/ShopBinders.hpp"
#include "Features/Shop/Views/ShopPageView.hpp"
#include "Scripts/Features/DailyPack/DailyPackBinder.hpp"
#include "Scripts/Features/Shop/IShopTabBadgeService.hpp"
#include "Scripts/Modules/ViewSystem/IPageController.hpp"

namespace Game::inline Shop {

// Mutes the tab's dot once the player has had every lit card in sight, during one showing of the page.
class ShopTabBadgeTracker final {
 public:
  void Begin(ShopPageView& view);
  void End();
  void Check();

 private:
  bool IsInViewport(const ShopFreeCardView& card) const;

  // Set from Begin to End; Check does nothing while it is empty.
  Ref<ShopPageView> _view;
  bool _energyAdSeen = false, _dailyPackSeen = false;
  // Follows the scrolling, so a card passed between two ticks is noticed as well.
  Connection _onScrolled;
  Inject<IShopTabBadgeService> _badge;
};

// Keeps the Store page in step with the shop.
class ShopPageController final : public IPageController {
 public:
  static constexpr float SECTION_TOP_PADDING = 80;

  Task<> Initialize() override;
  void Show() override;
  void Hide() override;

  void ScrollToDailyPack();
  // Null until Initialize has fetched the view.
  BaseButton* DailyPackFreeButton() const { return _view ? _view->dailyPack->freeButton.Get() : nullptr; }

 private:
  bool IsShown() const { return _view && _view->IsShown(); }
  void Refresh();
  void HandleTick();
  void ScrollToSection(ShopSection section);
  void ScrollTo(const UIRect& target);
  void ShowNotEnoughTooltip(const ShopProductView& card);

  Ref<ShopPageView> _view;
  Connections _connections;
  ShopTabBadgeTracker _tabBadgeTracker;
  // Taken when the controller is built, so it must be built while its own container is the current
  // one.
  Container& _container = *Container::Current();
  Inject<IShopService> _shop;
  Inject<IShopOffersService> _offers;
  Inject<ShopOfferBinder> _offerBinder;
  Inject<ShopProductBinder> _productBinder;
  Inject<IDailyPackService> _dailyPack;
  Inject<DailyPackBinder> _dailyPackBinder;
  Inject<IViewService> _views;
  Inject<IInfoTooltipService> _tooltips;
  Inject<ILocalizationService> _texts;
};

}  // namespace Game::inline Shop
