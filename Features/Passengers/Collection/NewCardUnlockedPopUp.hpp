#pragma once
#include <deque>
#include "Features/Cards/Views/CardFaceService.hpp"
#include "Features/Passengers/IPassengerBuffService.hpp"
#include "Scripts/GeneralServices/Localization/ILocalizationService.hpp"
#include "Scripts/Modules/ViewSystem/BaseButton.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"
#include "Scripts/Modules/ViewSystem/LocalizedWindow.hpp"

namespace Game::inline Passengers {

// An ability card that a level of the collection has opened, as a run will offer it.
class NewCardUnlockedPopUp final : public LocalizedWindow {
 public:
  Ref<SceneObject> cardRoot;
  Ref<BaseButton> claimButton;

  void Build();
};

class NewCardUnlockedPopUpController final {
 public:
  // One card after the other. Over when the window is closed, by the last claim or by whatever else.
  Task<> Show(PassengerType type, std::vector<int> rarityIndexes);

 private:
  void ShowNextOrHide();

  Container* const _container = Container::Current();
  Inject<IViewService> _viewService;
  Inject<IPassengerBuffService> _passengerBuffService;
  Inject<CardFaceService> _cardFaceService;
  Inject<ILocalizationService> _localizationService;
  Ref<NewCardUnlockedPopUp> _view;
  PassengerType _type = PassengerType::none;
  std::deque<int> _waiting;
};

}  // namespace Game::inline Passengers
