#include "Features/Rewards/Window/GeneralRewardWindowController.hpp"

#include "Engine/World/Waits.hpp"
#include "Scripts/Modules/ViewSystem/BaseButton.hpp"

namespace Game::inline Rewards {

Task<bool> GeneralRewardWindowController::Show(RewardData reward, CancelToken token) {
  Ref view = _viewService->GetView<GeneralRewardWindow>(ViewName::GeneralRewardWindow);
  view->rewards->Setup(_rewardsFactory->ItemsOf(reward));
  view->confirmButton->HideImmediately();
  view->Show();
  bool isConfirmed = co_await view->rewards->Play().With(token).Completed();
  if (isConfirmed && view) {
    view->confirmButton->Show();
    isConfirmed = co_await view->UntilClosed().With(token).Completed();
  }
  if (view && view->IsShown()) view->Hide();
  co_return isConfirmed;
}

Task<bool> GeneralRewardWindowController::ShowAndGrant(RewardData reward, CancelToken token,
                                                       RewardFlightData flight) {
  bool isConfirmed = co_await Show(reward, token);
  if (isConfirmed) _globalRewardsService->ApplyReward(reward, flight);
  co_return isConfirmed;
}

}  // namespace Game::inline Rewards
