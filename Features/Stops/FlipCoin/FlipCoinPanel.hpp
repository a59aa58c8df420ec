#pragma once
#include "Features/Passengers/Views/BlockPassengerAnimator.hpp"
#include "Features/Rewards/Views/RewardsViewLayoutComponent.hpp"
#include "Features/Stops/Views/StopScreen.hpp"
#include "Scripts/Modules/ViewSystem/LocalizedWindow.hpp"

namespace Game::inline Stops {

// The ranger with his toaster, which throws the coin.
class FlipCoinPanel final : public LocalizedWindow {
 public:
  enum Side { Heads = 0, Tails = 1 };

  Ref<BaseButton> headsButton, tailsButton;
  Ref<BaseButton> claimButton, continueButton;  // after a won toss with a prize, and after any other
  Ref<RewardsViewLayoutComponent> rewards;

  void Build();

  // Ready for the call, whatever became of the last toss.
  void PrepareView();
  // The coin drops into the toaster, is thrown, and comes to rest with that side in front.
  Task<> Toss(Side called, Side landing);
  void ShowResult(bool isWon);
  Wait FadeCoin();

 private:
  void ShowCoin(float halfTurns);

  GameBackdrop _backdrop;
  Ref<UIPicture> _coin, _shine, _title, _winHeader, _failHeader;
  Ref<UIGroup> _textBubble;
  Ref<UIText> _resultText;
  Ref<SceneObject> _toaster;
  Ref<BlockPassengerAnimator> _ranger;
};

}  // namespace Game::inline Stops
