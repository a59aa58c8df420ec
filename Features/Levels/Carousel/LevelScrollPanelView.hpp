#pragma once
#include "Features/Levels/Carousel/LevelScrollView.hpp"
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Buttons.hpp"

namespace Game::inline Levels {

// The carousel with its arrows and the way back to the player's own level.
class LevelScrollPanelView final : public Component {
 public:
  Ref<BaseButton> leftButton, rightButton, backToActualButton;
  Ref<LevelScrollView> scrollView;

  // The way back stands among the actions of its page.
  void Build(UIParent actions);
  // With its arrow towards that level.
  void ShowBackButton(bool visible, bool isToTheRight);

 private:
  Inject<ILocalizationService> _localizationService;
  Ref<UIPicture> _backButtonArrow;
  Ref<UIText> _lockedHint;
};

}  // namespace Game::inline Levels
