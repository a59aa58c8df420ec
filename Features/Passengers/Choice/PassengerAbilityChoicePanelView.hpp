#pragma once
#include "Engine/UI/UIText.hpp"
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"
#include "Scripts/Modules/ViewSystem/BaseButton.hpp"
#include "Scripts/Modules/ViewSystem/BaseWindow.hpp"

namespace Game::inline Passengers {

class PassengerAbilityCardView final : public BaseButton {
 public:
  Ref<UIText> nameText, descText;
  Ref<UIPicture> preview;
};

// What a passenger learns. It can't be closed: the player takes one of the abilities.
class PassengerAbilityChoicePanelView final : public BaseWindow {
 public:
  Ref<SceneObject> cardsRoot;
  Ref<UIPicture> passengerPreview;

  void Build();
  PassengerAbilityCardView& AddCard(std::string_view icon);

 private:
  Inject<ILocalizationService> _localizationService;
};

}  // namespace Game::inline Passengers
