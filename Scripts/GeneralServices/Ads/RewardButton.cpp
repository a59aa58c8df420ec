/*
 * Runs a button that asks the ads service for a reward and tells its listeners once it is earned.
 * A click starts one request, and the loading state, the number of tickets and the switching on of
 * the button all lead to RefreshView, which alone decides what text and picture are shown.
 */
#include "Scripts/GeneralServices/Ads/RewardButton.hpp"

#include "Engine/Tween/ObjectTweens.hpp"

namespace Game::inline Ads {
namespace {

constexpr float TurnSeconds = 1.2f;

}  // namespace

void RewardButton::OnAwake() {
  BaseButton::OnAwake();
  // A picture set by the template wins. Otherwise the first one on the button that isn't its own
  // target is taken, even if inactive.
  if (!icon)
    for (UIPicture* picture : Button->Content().FindAllBelow<UIPicture>(Search::WithInactive))
      if (picture != Button->Target()) {
        icon = *picture;
        break;
      }
  OnClicked.Always([this] { OnButtonClicked(); });
}

void RewardButton::Enabled() {
  _onTickets = _ticketsCurrencyService->OnAmountUpdated.Connect(this, &RewardButton::RefreshView);
  RefreshView();
}

void RewardButton::Disabled() { _onTickets = {}; }

void RewardButton::SetLoadingState(bool loading) {
  _isLoading = loading;
  RefreshView();
}

void RewardButton::RefreshView() {
  const bool takesTicket = !_isLoading && _ticketsCurrencyService->HasEnoughCurrency(1);
  if (freeText) freeText->SetText(takesTicket ? "1" : _localizationService->Localize(filmKey));
  if (!icon) return;
  icon->Show(_isLoading ? "icons/refresh" : takesTicket ? "icons/ticket" : "icons/ad");
  // The old spin ends and the angle returns to zero first, or repeated refreshes would pile up
  // spins and leave the icon slanted.
  _turning.Kill();
  icon->Turn(0);
  if (_isLoading)
    _turning = TweenSpin(icon->Object(), -360, TurnSeconds).Ease(Ease::Linear).Forever().Unscaled();
}

void RewardButton::OnButtonClicked() {
  // Clicks during a running request do nothing.
  if (IsActiveState() && _request.IsOver()) Run(_request = AskForReward(), "Asking for a reward");
}

Task<> RewardButton::AskForReward() {
  Connection onHidden = _windows->WindowHidden.Connect([this](const OpenedWindow& closed) {
    if (!closed.Window || !Object().IsBelow(closed.Window->Object())) return;
    // Reset here, since an ended request never reaches the reset after its wait.
    SetLoadingState(false);
    _request.End();
  });
  bool earned = co_await _adsService->TryShowReward(
      _adsKey, [this] { SetLoadingState(true); }, [this] { return IsActiveState() && IsActive(); });
  if (earned) OnRewardReceived();
  SetLoadingState(false);
}

RewardButton& AddRewardAction(UIParent parent, std::string_view title, float letters) {
  auto& button = AddAction<RewardButton>(parent, ButtonKind::Primary, "icons/ad", title, "", letters);
  button.freeText = TextOn(button, 1);
  return button;
}

}  // namespace Game::inline Ads
