#pragma once
#include "Features/HeroSkins/HeroLookImageView.hpp"
#include "Features/Infrastructure/RarityColorConfig.hpp"
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"
#include "Scripts/Modules/Kinds/PassengerType.hpp"
#include "Scripts/Modules/ViewSystem/BaseButton.hpp"
#include "Scripts/Modules/ViewSystem/BaseWindow.hpp"

namespace Game::inline Passengers {

// Somebody on the train who could get off.
class ChosenItem final : public BaseButton {
 public:
  Ref<UIPicture> back;
  Ref<HeroLookImageView> lookView;

  // Special passengers sit before the colour of their rarity.
  void SetBack(PassengerType type, const RarityColorConfig* colors);
};

// The train is full: the player picks who makes room for somebody new, or nobody.
class PassengerChoicePanelView final : public BaseWindow {
 public:
  Ref<BaseButton> skipButton;
  Ref<SceneObject> chosenItemsRoot;  // room for five

  void Build();
  ChosenItem& AddItem();

 private:
  Inject<ILocalizationService> _localizationService;
};

}  // namespace Game::inline Passengers
