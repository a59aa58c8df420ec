#pragma once
#include "Features/HeroSkins/HeroLookImageView.hpp"
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"
#include "Scripts/Modules/ViewSystem/BaseButton.hpp"
#include "Scripts/Modules/ViewSystem/BaseWindow.hpp"

namespace Game::inline Passengers {

// Somebody on the train beside somebody new who would take the seat.
class PassengerComparePopUp final : public BaseWindow {
 public:
  struct Side {
    Ref<HeroLookImageView> lookView;
    Ref<UIText> name, desc, rarityText;
    Ref<UIPicture> abilityPreview, rarityImage, typeIcon;
  };
  Side passengerA, passengerB;  // the second one is new
  Ref<BaseButton> replaceButton, closeButton;

  void Build();

 private:
  Side AddSide(UIParent row, bool isNew);

  Inject<ILocalizationService> _localizationService;
};

}  // namespace Game::inline Passengers
