#pragma once
#include "Features/ProgressMap/LevelProgressBaseUI.hpp"
#include "Scripts/GeneralServices/Ads/RewardButton.hpp"
#include "Scripts/Modules/ViewSystem/LocalizedWindow.hpp"

namespace Game::inline Stops {

// Offers to go on after the train has fallen. It has no other way out than its two buttons.
class RevivePanel final : public LocalizedWindow {
 public:
  Ref<class RewardButton> RewardButton;
  Ref<BaseButton> noThankButton;
  Ref<LevelProgressBaseUI> levelProgressBaseUI;

  void Build();
};

}  // namespace Game::inline Stops
