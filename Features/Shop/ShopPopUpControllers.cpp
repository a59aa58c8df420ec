/*
 * Runs the shop's pop-ups as tasks that end once the window is closed and its rewards are
 * collected. A Show picks its view, leaves early when there is nothing to open, and hands RunPopUp
 * a refresh that binds the cards again. RunPopUp ties that refresh to the shop's changes and the
 * offers' tick, so the views needn't watch either service.
 */
#include "Features/Shop/ShopPopUpControllers.hpp"

#include "Engine/World/Waits.hpp"
#include "Features/Shop/Views/ShopPopUps.hpp"
#include "Scripts/Extensions/ScopeGuard.hpp"

namespace Game::inline Shop {

// The binders keep this callback and may call it late, so it holds a Ref and checks it: a window
// that is gone or hidden is left alone.
std::function<void()> ShopPopUpController::Closing(BaseWindow& window) {
  return [window = Ref(window)] {
    if (window && window->IsShown()) window->Hide();
  };
}

Task<> ShopPopUpController::RunPopUp(Showing showing) {
  GamePause pause = showing.pausesGame ? GamePause(*_timeScale) : GamePause();
  {
    auto refresh = [&] {
      if (showing.window && showing.window->IsShown()) showing.refresh();
    };
    Connection onChanged = _shop->OnChanged.Connect(refresh), onTick = _offers->OnTick.Connect(refresh);
    // Closes the window also when a refresh or the wait throws.
    ScopeGuard close(Closing(*showing.window));
    // Shown before the first refresh, because the offer's refresh may answer with Hide, and a Show
    // after that would open a pop-up with nothing to sell.
    showing.window->Show();
    showing.refresh();
    co_await showing.window->UntilClosed();
  }
  // The pause was made outside the block above, so the game stands still until the reward panel is
  // done as well.
  co_await Until([this] { return !_rewardPresenter->IsBusy(); });
}

Task<> ShopOfferPopUpController::Show(ShopOfferType type) {
  auto* view = _views->GetView<ShopOfferPopUp>(ViewName::ShopOfferPopUp);
  const ShopProductConfig* product = _offers->GetProduct(type);
  if (view->IsShown() || !product) co_return;
  view->shownType = type;
  auto refresh = [this, view, type, product] {
    // The offer has run out, or its cascade has moved on.
    if (!_offers->IsActive(type) || _offers->GetProduct(type) != product) return view->Hide();
    _offerBinder->Bind(*view->offer, type, Closing(*view));
  };
  co_await RunPopUp({view, _gameContext->IsInGameplay(), refresh});
}

Task<> ShopEnergyKitPopUpController::Show() {
  auto* view = _views->GetView<ShopEnergyKitPopUp>(ViewName::ShopEnergyKitPopUp);
  if (view->IsShown()) co_return;
  auto refresh = [this, view] {
    _productBinder->BindProducts(*view->energyProducts, ShopSection::Energy, Closing(*view),
                                 [this, view](auto&) {
                                   view->Hide();
                                   _offers->HandleGemsShortage();
                                 });
    _productBinder->BindEnergyAd(*view->energyAdProduct, Closing(*view));
  };
  co_await RunPopUp({view, false, refresh});
}

Task<> ShopTicketsKitPopUpController::Show() {
  auto* view = _views->GetView<ShopTicketsKitPopUp>(ViewName::ShopTicketsKitPopUp);
  if (view->IsShown()) co_return;
  auto refresh = [this, view] {
    _productBinder->BindProducts(*view->ticketProducts, ShopSection::Tickets, Closing(*view), {});
  };
  co_await RunPopUp({view, true, refresh});
}

}  // namespace Game::inline Shop
