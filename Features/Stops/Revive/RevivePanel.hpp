#pragma once
#include "Features/ProgressMap/LevelProgressBaseUI.hpp"
#include "Scripts/GeneralServices/Ads/RewardButton.hpp"
#include "Scripts/Modules/ViewSystem/BaseWindow.hpp"

namespace Game::inline Stops {

// Offers to go on after the train has fallen. It has no other way out than its two buttons.
class RevivePanel final : public BaseWindow {
 public:
  Ref<class RewardButton> RewardButton;
  Ref<BaseButton> noThankButton;
  Ref<LevelProgressBaseUI> levelProgressBaseUI;

  void Build();

 private:
  Inject<ILocalizationService> _localizationService;
};

}  // namespace Game::inline Stops
