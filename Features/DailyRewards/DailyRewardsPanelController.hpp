/*
 * Declares the controller that joins the panel, the reward window and the daily rewards service.
 * It decides nothing about dates or days itself: the service does, and the panel only shows the
 * answer.
 */
#pragma once

#include "Features/DailyRewards/DailyRewardsPanel.hpp"
#include "Features/Global/UI/CurrencyFlight/ICurrencyFlightService.hpp"
#include "Features/InfoTooltip/IInfoTooltipService.hpp"
#include "Features/Rewards/Window/GeneralRewardWindowController.hpp"
#include "Scripts/Features/Counters/CountersPanelController.hpp"

namespace Game::inline DailyRewards {

class DailyRewardsPanelController final {
 public:
  // Over when the panel begins to close, and at once while it is open.
  Task<> Show();

 private:
  void RebuildCards();
  void HandleCardClicked(DailyRewardCardView& card);
  // Holds a Ref, as the card may be destroyed during the waits; the flight is then skipped.
  Task<> Claim(Ref<DailyRewardCardView> card);
  // True only when the player confirmed, the panel was still shown and the service accepted the
  // claim.
  Task<bool> PlayAndGrant(DailyRewardCardView& card, DailyClaim claim);
  void PlayCurrencyFlight(const RewardData& rewards, const UIRect& source);

  Ref<DailyRewardsPanel> _view;
  // The container that was current at construction; views are asked for with this one later too.
  Container& _container = *Container::Current();
  Inject<IViewService> _views;
  Inject<IDailyRewardsService> _dailyRewards;
  Inject<GameRewardsFactory> _rewardsFactory;
  Inject<GeneralRewardWindowController> _rewardWindow;
  Inject<CountersPanelController> _counters;
  Inject<ICurrencyFlightService> _flights;
  Inject<IInfoTooltipService> _tooltips;
  Inject<ILocalizationService> _texts;
};

}  // namespace Game::inline DailyRewards
