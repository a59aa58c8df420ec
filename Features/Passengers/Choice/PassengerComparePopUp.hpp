/*
 * Declares the window that compares two passengers and the controller that turns one showing of it
 * into a yes or no. The window only holds references to its parts; the controller gets it from the
 * view service, fills both sides and waits for it to close. The view and the answer are kept as
 * fields, so one controller can run one comparison at a time.
 */
#pragma once
#include "Features/Passengers/PassengerDamageDisplayService.hpp"
#include "Features/Passengers/Views/PassengerPortrait.hpp"
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"
#include "Scripts/Modules/ViewSystem/BaseButton.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"
#include "Scripts/Modules/ViewSystem/LocalizedWindow.hpp"

namespace Game::inline Passengers {

// Has no state and is constexpr; the caller passes both icons, so the choice isn't tied to one
// window's pictures.
struct PassengerTypeIconResolver {
  static constexpr std::string_view GetIcon(PassengerType type, std::string_view specialIcon,
                                            std::string_view socialIcon) {
    return IsSpecial(type) ? specialIcon : socialIcon;
  }
};

// Somebody on the train beside somebody new who would take the seat.
class PassengerComparePopUp final : public LocalizedWindow {
 public:
  // References to the parts of one passenger's card. Fill can change the card through a const
  // Side, since it alters the parts and not the references.
  struct Side {
    Ref<PassengerPortrait> lookView;
    Ref<UIText> name, desc, rarityText;
    Ref<UIPicture> frame, abilityPreview, rarityImage, typeIcon;
  };
  static constexpr std::string_view multiplayerRaritySprite = "icons/buff-type-crew";
  static constexpr std::string_view specialPassengerTypeSprite = "icons/buff-type-special";
  static constexpr std::string_view socialPassengerTypeSprite = "icons/buff-type-crew";

  Side passengerA, passengerB;  // the second one is new
  Ref<BaseButton> replaceButton, closeButton;

  void Build();

 private:
  static Side AddSide(UIParent row);
};

class PassengerComparePopUpController final {
 public:
  // True when the player wants B in the place of A. Whatever else hides the window answers no.
  Task<bool> ShowPanel(PassengerConfig passengerA, PassengerConfig passengerB, std::optional<HeroLook> lookA,
                       std::optional<HeroLook> lookB);
  // Ends a waiting ShowPanel, which answers false unless the replace button was pressed. Does
  // nothing when the window isn't shown.
  void Hide();

 private:
  void Fill(const PassengerComparePopUp::Side& side, const PassengerConfig& passenger,
            const std::optional<HeroLook>& look) const;

  // Taken once, when the controller is made, and used for every view it asks for.
  Container* const _container = Container::Current();
  Inject<IViewService> _viewService;
  Inject<IIconService> _iconService;
  Inject<IPassengerDamageDisplayService> _damageDisplayService;
  Inject<ILocalizationService> _localizationService;
  Ref<PassengerComparePopUp> _view;
  bool _wasReplaced = false;
};

}  // namespace Game::inline Passengers
