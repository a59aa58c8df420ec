/*
 * Takes the panel from opening to payout. Show fills it with a card for each day and waits for it
 * to close. A tap on a ready card starts Claim, which gets a claim from the service, lets
 * PlayAndGrant play the effects and have the reward paid, then hides the panel and starts the
 * currency flight. The panel's IsClaiming flag holds this together: while it is set, further taps
 * are ignored and the panel refuses to hide.
 */
#include "Features/DailyRewards/DailyRewardsPanelController.hpp"

#include "Scripts/Extensions/ScopeGuard.hpp"

namespace Game::inline DailyRewards {

Task<> DailyRewardsPanelController::Show() {
  _view = _views->GetView<DailyRewardsPanel>(_container, ViewName::DailyRewardsPanel);
  if (_view->IsShown()) co_return;
  RebuildCards();
  _view->Show();
  co_await _view->UntilClosed();
}

void DailyRewardsPanelController::RebuildCards() {
  int count = _dailyRewards->DaysCount();
  _view->ClearCards(count);
  for (int day = 0; day < count; ++day) {
    RewardItems items = _rewardsFactory->ItemsOf(
        RewardData{.CurrencyRewards = _dailyRewards->GetRewards(day).CurrencyRewards});
    DailyRewardCardView& card = _view->CreateCard({day, std::move(items), day == count - 1});
    card.SetState(_dailyRewards->GetDayState(day));
    card.OnClicked.Always([this, &card] { HandleCardClicked(card); });
  }
}

void DailyRewardsPanelController::HandleCardClicked(DailyRewardCardView& card) {
  if (_view->IsClaiming) return;
  if (card.State() == DailyRewardDayState::ReadyToClaim)
    return Run(Claim(card), "The claim of a daily reward");
  // While a reward still waits, a tap on another day does nothing; the tooltip is for when today's
  // has been taken.
  if (!_dailyRewards->IsClaimAvailable())
    _tooltips->ShowInfoTooltipAbove(_texts->Localize(Localization::DailyRewards::ALL_COLLECTED),
                                    _view->TooltipRoot());
}

Task<> DailyRewardsPanelController::Claim(Ref<DailyRewardCardView> card) {
  std::optional<DailyClaim> claim = _dailyRewards->TryClaim();
  if (!claim) co_return RebuildCards();  // the clock has been set back since the panel opened
  if (!co_await PlayAndGrant(*card, *claim) || !_view) co_return;
  // This hides the panel only because PlayAndGrant has ended by now and its guard has cleared
  // IsClaiming.
  co_await _view->HideAsync();
  if (card) PlayCurrencyFlight(_dailyRewards->GetRewards(claim->DayIndex), card->Object().Get<UIRect>());
}

Task<bool> DailyRewardsPanelController::PlayAndGrant(DailyRewardCardView& card, DailyClaim claim) {
  // The guard works on these copies, checked again at release because either object may be gone
  // after the waits.
  Ref view = _view;
  Ref counters = *_counters;
  view->IsClaiming = true;
  counters->SetCountersTappable(false);
  ScopeGuard release([&] {
    if (view) view->IsClaiming = false;
    if (counters) counters->SetCountersTappable(true);
  });

  CancelSource panelGone(*view);
  co_await card.PlayClaimEffect();
  RewardData shown = _dailyRewards->GetRewards(claim.DayIndex);
  // Groups a copy, so the service's own rewards stay as configured.
  shown.GroupCurrencyData(CurrencyType::SoftCurrency);
  // CompleteClaim comes last in the chain below: without a confirmation or a shown panel nothing
  // is saved, and the day can still be claimed.
  const bool isConfirmed = co_await _rewardWindow->Show(shown, panelGone.Token());
  // Both are closed when the game's scene ends.
  co_return isConfirmed && view->IsShown() && _dailyRewards->CompleteClaim(claim);
}

void DailyRewardsPanelController::PlayCurrencyFlight(const RewardData& rewards, const UIRect& source) {
  for (const auto& [type, amount] : rewards.GroupCurrency())
    if (_flights->CanFly(type)) _flights->PlayFromUi(type, source);
}

}  // namespace Game::inline DailyRewards
