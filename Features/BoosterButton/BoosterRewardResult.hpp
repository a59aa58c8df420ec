#pragma once

#include "Engine/UI/UIPicture.hpp"
#include "Engine/UI/UIText.hpp"
#include "Features/BoosterButton/IBoosterDescriptionService.hpp"
#include "Features/Infrastructure/IIconService.hpp"
#include "Scripts/GeneralServices/Audio/IAudioService.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"
#include "Scripts/Modules/ViewSystem/LocalizedWindow.hpp"

namespace Game::inline BoosterButton {

class BoosterRewardResultPanel final : public LocalizedWindow {
 public:
  Ref<SceneObject> item;  // pops in
  Ref<UIPicture> icon;
  Ref<Graphic> light, rays;
  Ref<UIText> nameText, descriptionText;
  Ref<BaseButton> continueButton;

  void Build();
};

// Shows the booster that a milestone of the train has brought.
class BoosterRewardResultController final {
 public:
  // Over when the booster has popped in. The player closes the window.
  Task<> Show(BoosterType type);
  void Hide();
  bool IsShown() const { return _view && _view->IsShown(); }

 private:
  void Bind(BoosterType type);

  Inject<IViewService> _viewService;
  Inject<IIconService> _iconService;
  Inject<IBoosterDescriptionService> _descriptionService;
  Inject<IAudioService> _audioService;
  Ref<BoosterRewardResultPanel> _view;
};

}  // namespace Game::inline BoosterButton
