#pragma once
#include "Features/HeroSkins/HeroLookImageView.hpp"
#include "Features/ProgressMap/LevelProgressBaseUI.hpp"
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"
#include "Scripts/Modules/ViewSystem/BaseButton.hpp"
#include "Scripts/Modules/ViewSystem/BaseWindow.hpp"

namespace Game::inline Passengers {

// Who comes along from a station: one, some or nobody.
class SocialPassengerChoicePanelView final : public BaseWindow {
 public:
  Ref<BaseButton> skipButton, confirmButton;
  Ref<SceneObject> root;        // holds the cards
  Ref<SceneObject> framesRoot;  // frames around free seats of the train
  Ref<LevelProgressBaseUI> levelProgress;

  void Build();

 private:
  Inject<ILocalizationService> _localizationService;
};

}  // namespace Game::inline Passengers
