#pragma once
#include "Features/Rewards/IGlobalRewardsService.hpp"
#include "Features/Rewards/Views/GameRewardsFactory.hpp"
#include "Features/Rewards/Window/GeneralRewardWindow.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"

namespace Game::inline Rewards {

// For rewards that have no window of their own. One at a time.
class GeneralRewardWindowController final {
 public:
  // True when the player has confirmed, false when the token was cancelled first.
  Task<bool> Show(RewardData reward, CancelToken token = {});
  // Gives the reward as well, once it is confirmed.
  Task<bool> ShowAndGrant(RewardData reward, CancelToken token = {}, RewardFlightData flight = {});

 private:
  Inject<IViewService> _viewService;
  Inject<GameRewardsFactory> _rewardsFactory;
  Inject<IGlobalRewardsService> _globalRewardsService;
};

}  // namespace Game::inline Rewards
