#pragma once
#include "Features/InfoTooltip/IInfoTooltipService.hpp"
#include "Features/Passengers/Choice/PassengerCardUIFactory.hpp"
#include "Features/Passengers/Choice/SocialPassengerChoicePanelView.hpp"
#include "Features/PlayerTower/ITowerViewService.hpp"
#include "Features/Stops/Passengers/PassengerChangeController.hpp"
#include "Scripts/GeneralServices/Audio/IAudioService.hpp"
#include "Scripts/Modules/ViewSystem/IViewService.hpp"
#include "packages/vibration/VibrationService.hpp"

namespace Game::inline Stops {

// The cards of a group of social passengers, of whom the player takes any number. A service of the game's
// scene.
class SocialPassengerChoicePaneController final {
 public:
  // Over when all are taken or the player has enough. `onBoarded` is called in the frame of each boarding.
  Task<> ShowPanel(std::vector<WaitingPassenger> passengers, PassengerStopComponent& stop,
                   std::function<void()> onBoarded);

 private:
  using Cards = std::vector<Ref<SocialPassengerCard>>;

  Task<> AnimateCards(Cards cards);
  // Frames around the free seats that these cards could fill, or the mark that somebody must get off.
  void ShowSeats(SocialPassengerChoicePanelView& view, const Cards& cards);
  void SayIfTrainIsFull(const SocialPassengerChoicePanelView& view);

  Container& _container = *Container::Current();
  Inject<IViewService> _viewService;
  Inject<IPassengerCardUIFactory> _cardFactory;
  Inject<PassengerChangeController> _changeController;
  Inject<ITowerPersistentDataService> _train;
  Inject<ITowerViewService> _towerViewService;
  Inject<IInfoTooltipService> _tooltips;
  Inject<ILocalizationService> _localizationService;
  Inject<IAudioService> _audioService;
  Inject<IVibrationService> _vibrationService;
};

}  // namespace Game::inline Stops
