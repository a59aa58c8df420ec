/*
 * Builds the pop-up that offers coins for an ad, and runs it. Show connects the button, fills in
 * the numbers and opens the view; a watched ad then leads to Claim, which takes the reward from
 * the service, sends the coins flying and closes the view.
 */
#include "Scripts/Features/CoinsForAds/MoreCoinsPopup.hpp"

#include "Scripts/Modules/ViewSystem/Kit/Light.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Window.hpp"

namespace Game::inline CoinsForAds {

void MoreCoinsPopup::Build() {
  muffleSoundOnShow = true;
  UIRect& panel = AddWindow(*this, Text(Localization::Shop::MORE_COINS));
  AddPanelRays(panel, Paint::Brass, 270);
  UIRect& heap = AddBox(panel, "coins").Height(384);
  flightSource = AddPicture(heap, "coins-heap").CenterY(46).Rect();
  // This text and the one for the watches left start empty, since Refresh fills them before the
  // view is shown.
  coinsAmountText = AddText(heap, Style::Amount.Sized(80).Outlined(7, 4), "").Bottom(-8);
  rewardButton = AddPriceButton<RewardButton>(panel, ButtonKind::Primary, "icons/ad", "", 60);
  rewardButton->Size({500, 148});
  rewardButton->freeText = TextOn(*rewardButton);
  rewardButton->filmKey = Localization::Shop::WATCH;
  rewardButton->SetKey(MirvexAdKeys::GET_MORE_COINS);
  leftTodayText = AddText(panel, Style::Caption.Sized(34), "");
}

void MoreCoinsPopupController::Show() {
  _view = _views->GetView<MoreCoinsPopup>(ViewName::MoreCoinsPopup);
  // Leaves an open pop-up as it is, with the connection it already has.
  if (_view->IsShown()) return;
  _onReward = _view->rewardButton->OnRewardReceived.Connect([this] { Claim(); });
  Refresh();
  _view->Show();
}

void MoreCoinsPopupController::Refresh() {
  int left = _service->WatchesLeftToday();
  _view->coinsAmountText->SetText(FillText("+{0}", _service->CoinsPerWatch()));
  _view->leftTodayText->SetText(FillText(_texts->Localize(Localization::Shop::LEFT_TODAY_FORMAT), left));
  _view->rewardButton->SetActiveState(left > 0);
  _view->rewardButton->Button->SetInteractable(left > 0);
}

void MoreCoinsPopupController::Claim() {
  // The service has the last word: when it refuses, nothing flies and the pop-up stays open.
  if (!_service->TryClaimReward()) return;
  // Comes before Hide because the coins start from the heap inside this view.
  _flights->PlayFromUi(CurrencyType::SoftCurrency, *_view->flightSource);
  Refresh();
  _view->Hide();
}

}  // namespace Game::inline CoinsForAds
