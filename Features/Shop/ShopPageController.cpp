/*
 * Draws the shop page from the state of the shop, the offers and the daily pack, and keeps it up
 * to date while it is shown. Change events redraw the whole page, and the offers' tick renews only
 * what depends on time. The second class watches scrolling and ticks to learn when the player has
 * seen the free cards that light the tab's dot.
 */
#include "Features/Shop/ShopPageController.hpp"

namespace Game::inline Shop {

Task<> ShopPageController::Initialize() {
  _view = _views->GetView<ShopPageView>(_container, ViewName::ShopPage);
  // Without this a second Initialize would leave each handler connected twice.
  _connections.Clear();
  for (Event<>* changed : {&_shop->OnChanged, &_offers->OnChanged, &_dailyPack->OnChanged})
    _connections += changed->Connect([this] { Refresh(); });
  _connections += _offers->OnTick.Connect([this] { HandleTick(); });
  _connections += _shop->OnSectionRequested.Connect(this, &ShopPageController::ScrollToSection);
  co_return;
}

// All is in its place when the showing begins, so that a scroll which follows stays where it is.
void ShopPageController::Show() {
  if (!_view || _view->IsShown()) return;
  // Refresh does nothing on a hidden page, so the view is shown first. NotifyShopOpened comes
  // before the drawing because a first visit can start the gem offer, whose card then belongs on
  // the page.
  _view->Show();
  _offers->NotifyShopOpened();
  Refresh();
  _view->scroll->ScrollTo(0);
  _tabBadgeTracker.Begin(*_view);
}

void ShopPageController::Hide() {
  _tabBadgeTracker.End();
  if (IsShown()) _view->Hide();
}

// A hidden page waits for its next showing.
void ShopPageController::Refresh() {
  if (!IsShown()) return;
  for (auto& [type, card] : _view->offers) {
    bool isVisible = _offers->IsVisibleInShop(type);
    card->Object().SetActive(isVisible);
    if (isVisible) _offerBinder->Bind(*card, type, {});
  }
  for (auto& [section, part] : _view->sections) {
    ShopProductBinder::Shortage onShortage = [this](ShopProductView& card) { ShowNotEnoughTooltip(card); };
    _productBinder->BindProducts(*part.products, section, {},
                                 section == ShopSection::Tickets ? nullptr : onShortage);
  }
  _productBinder->BindEnergyAd(*_view->energyAdProduct, {});
  _dailyPackBinder->Bind(*_view->dailyPack);
}

void ShopPageController::HandleTick() {
  if (!IsShown()) return;
  // Only timers are renewed here; a card that has to appear or go is handled by Refresh through
  // OnChanged.
  for (auto& [type, card] : _view->offers)
    if (card->Object().IsActive()) _offerBinder->RefreshTimer(*card, type);
  _productBinder->BindEnergyAd(*_view->energyAdProduct, {});
  _dailyPackBinder->Bind(*_view->dailyPack);
  _tabBadgeTracker.Check();
}

void ShopPageController::ScrollToSection(ShopSection section) {
  if (IsShown() && _view->sections.contains(section)) ScrollTo(*_view->sections[section].heading);
}

void ShopPageController::ScrollToDailyPack() {
  if (IsShown()) ScrollTo(_view->dailyPack->Object().Get<UIRect>());
}

void ShopPageController::ScrollTo(const UIRect& target) {
  // A target that starts at 500 is scrolled to 420, which leaves the padding above it.
  _view->scroll->ScrollTo(_view->scroll->SpanOf(target).first - SECTION_TOP_PADDING);
}

void ShopPageController::ShowNotEnoughTooltip(const ShopProductView& card) {
  _tooltips->ShowInfoTooltipAbove(_texts->Localize(Localization::Shop::INSUFFICIENT_GEMS),
                                  card.Object().Get<UIRect>());
}

// ---- the tab's dot

void ShopTabBadgeTracker::Begin(ShopPageView& view) {
  _view = view;
  // Each showing of the page starts afresh, so cards seen last time do not count.
  _energyAdSeen = _dailyPackSeen = false;
  _onScrolled = view.scroll->OnMoved.Connect([this](float) { Check(); });
  Check();
}

void ShopTabBadgeTracker::End() {
  _view = nullptr;
  _onScrolled.Disconnect();
}

void ShopTabBadgeTracker::Check() {
  if (!_view || !_view->IsShown() || !_badge->CanMuteAds()) return;
  bool isEnergyLit = _badge->IsEnergyAdLit(), isPackLit = _badge->IsDailyPackLit();
  // Sight is gathered over time, so the two cards need not be on screen together.
  _energyAdSeen |= isEnergyLit && IsInViewport(*_view->energyAdProduct);
  _dailyPackSeen |= isPackLit && IsInViewport(*_view->dailyPack);
  // An unlit card need not be seen. With the energy card lit and seen and the pack unlit, the dot
  // is muted.
  if ((!isEnergyLit || _energyAdSeen) && (!isPackLit || _dailyPackSeen)) _badge->MuteAds();
}

bool ShopTabBadgeTracker::IsInViewport(const ShopFreeCardView& card) const {
  return card.Object().IsActiveInScene() && _view->scroll->Shows(card.Object().Get<UIRect>());
}

}  // namespace Game::inline Shop
