#pragma once
#include "Features/Infrastructure/IIconService.hpp"
#include "Features/Passengers/PassengerDamageDisplayService.hpp"
#include "Features/Passengers/Views/PassengerPortrait.hpp"
#include "Features/Stops/Passengers/PassengerStopComponent.hpp"
#include "Scripts/GeneralServices/Ads/RewardButton.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"
#include "Scripts/Modules/ViewSystem/LocalizedWindow.hpp"

namespace Game::inline Stops {

// Pick up or skip, with a card of who waits there.
class AskToJoinUIView final : public LocalizedWindow {
 public:
  Ref<BaseButton> skipButton, pickupButton;
  Ref<RewardButton> adsButton;
  Ref<UIPicture> passengerInfoPanel, abilityPreview;
  Ref<SceneObject> busStopInfoPanel;  // in the card's place, when nobody is named
  Ref<SceneObject> abilityViewObject, blockOnRoadInfoViewObject, newPassengerObject;
  Ref<PassengerPortrait> passengerLookView;
  Ref<UIText> passengerName, desc, blockOnRoadInfoHP, blockOnRoadInfoDef;

  void Build();
};

struct BlockOnRoadInfo {
  std::string hp, def;
};

// A service of the game's scene.
class AskToJoinPanelController final {
 public:
  struct Offer {
    std::optional<WaitingPassenger> passenger;  // none for a group
    std::optional<BlockOnRoadInfo> block;       // that comes with him
    bool isForAd = false;
    bool isNewcomer = false;  // to the collection
  };

  // True when the player has accepted. Escape answers nothing.
  Task<bool> Show(Offer offer);

 private:
  void ShowPassenger(AskToJoinUIView& view, const WaitingPassenger& passenger) const;

  Inject<IViewService> _viewService;
  Inject<IIconService> _iconService;
  Inject<IPassengerDamageDisplayService> _damageDisplayService;
  Inject<ILocalizationService> _localizationService;
};

}  // namespace Game::inline Stops
