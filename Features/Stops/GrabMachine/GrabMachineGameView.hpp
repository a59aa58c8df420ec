#pragma once
#include "Features/Rewards/Views/RewardItem.hpp"
#include "Features/Stops/Views/StopScreen.hpp"
#include "Scripts/GeneralServices/Ads/RewardButton.hpp"
#include "Scripts/Modules/ViewSystem/LocalizedWindow.hpp"

namespace Game::inline Stops {

// The cabinet of the claw machine, and below it the buttons.
class GrabMachineGameView final : public LocalizedWindow {
 public:
  Ref<UIPicture> machineImage;  // what is behind the glass
  Ref<BaseButton> grabButton, backButton;
  Ref<RewardButton> creditButton;

  void Build();
  void SetTokens(int64_t count);
  void PressButton();
  void SetBusy(bool busy);
  // The flap swings, and the prize's compact card joins those that were caught before.
  void ShowPrize(const RewardItem& prize);

 private:
  GameBackdrop _backdrop;
  Ref<SceneObject> _cabinet;
  Ref<UIText> _tokensText;
  Ref<UIRect> _prizes;
};

}  // namespace Game::inline Stops
