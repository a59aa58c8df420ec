#pragma once
#include "Features/Global/UI/SharedControls/CasinoSlot.hpp"
#include "Features/Rewards/Views/RewardsViewLayoutComponent.hpp"
#include "Features/Stops/Views/StopScreen.hpp"
#include "Scripts/Modules/ViewSystem/LocalizedWindow.hpp"

namespace Game::inline Stops {

// The machine with its three reels, and below it what it pays.
class SlotMachineView final : public LocalizedWindow {
 public:
  std::vector<Ref<CasinoSlot>> slots;
  Ref<BaseButton> spinSkipButton, confirmButton, rerollButton;
  Ref<RewardsViewLayoutComponent> rewards;

  void Build();

  // Without a result and without buttons.
  void RerollPrepares();
  // Over when the lever is down and the reels are to start.
  Wait PullLever();
  // Lights the reels that are alike, and shows the caption of the rewards.
  void ShowResult(std::span<const int> prizes, bool isJackpot);

 private:
  GameBackdrop _backdrop;
  Ref<SceneObject> _machine, _receivedText, _jackpotSign, _untilResult;
  std::vector<Ref<SceneObject>> _reelLights;
};

}  // namespace Game::inline Stops
