#pragma once
#include "Features/HeroSkins/HeroLookImageView.hpp"
#include "Features/ProgressMap/LevelProgressBaseUI.hpp"
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"
#include "Scripts/Modules/ViewSystem/BaseButton.hpp"
#include "Scripts/Modules/ViewSystem/BaseWindow.hpp"

namespace Game::inline Passengers {

// Somebody who waits at a station.
class SocialPassengerCard final : public BaseButton {
 public:
  Ref<HeroLookImageView> lookView;
  Ref<UIText> nicknameText, dmgText;
  Ref<SceneObject> pickedObject;   // gets on
  Ref<SceneObject> replaceObject;  // somebody must get off first
};

// Who comes along from a station: one, some or nobody.
class SocialPassengerChoicePanelView final : public BaseWindow {
 public:
  Ref<BaseButton> skipButton, confirmButton;
  Ref<SceneObject> root;        // holds the cards
  Ref<SceneObject> framesRoot;  // frames around free seats of the train
  Ref<LevelProgressBaseUI> levelProgress;

  void Build();
  SocialPassengerCard& AddCard();

 private:
  Inject<ILocalizationService> _localizationService;
};

}  // namespace Game::inline Passengers
