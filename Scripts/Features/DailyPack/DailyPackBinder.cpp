/*
 * Fills the free card from the daily pack's state and turns its taps into claims, showing the
 * reward only when a claim succeeds.
 */
#include "Scripts/Features/DailyPack/DailyPackBinder.hpp"

namespace Game::inline Shop {

void DailyPackBinder::Bind(ShopFreeCardView& card) {
  using Look = ShopFreeCardView::Look;
  card.Object().SetActive(_pack->IsEnabled());
  if (!_pack->IsEnabled()) return;
  int left = _pack->WatchesLeft();
  // The free claim goes first, then ads while watches are left, then the countdown.
  card.Show({.look = _pack->IsFreeAvailable() ? Look::Free
                     : left > 0               ? Look::Ad
                                              : Look::Cooldown,
             .amount = _pack->Reward(),
             .watchesLeft = left,
             .watches = _pack->Watches(),
             .cooldownSeconds = _pack->ResetTimeLeft()});
  card.OnFree.Set([this] {
    // The claim checks the state again, since it may have changed after the card was drawn.
    if (_pack->TryClaimFree()) ShowReward();
  });
  card.OnAdRewarded.Set([this] {
    if (_pack->TryClaimAd()) ShowReward();
  });
}

void DailyPackBinder::ShowReward() {
  Run(_rewardPresenter->ShowCurrencyRewards({{CurrencyType::Gem, _pack->Reward()}}), "The daily pack");
}

}  // namespace Game::inline Shop
