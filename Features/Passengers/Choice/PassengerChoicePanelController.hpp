#pragma once
#include "Features/Passengers/Choice/PassengerChoicePanelView.hpp"
#include "Features/Passengers/Choice/PassengerComparePopUp.hpp"
#include "Features/Passengers/IPassengerService.hpp"
#include "Features/PlayerTower/ITowerPersistentDataService.hpp"
#include "Features/PlayerTower/ITowerViewService.hpp"
#include "Scripts/Modules/Levels/IRunListener.hpp"

namespace Game::inline Passengers {

// Lets the player give up a passenger for a new one. A service of the game's scene.
class PassengerChoicePanelController final : public IRunListener {
 public:
  using Entry = std::shared_ptr<PassengerConfig>;

  // True in the very frame in which a passenger has left; the caller seats the new one. Skipping, or whatever
  // else hides the panel, answers false. Of more than five on board, those in `passengersToRemove` are the
  // first not to be shown.
  Task<bool> ShowPanel(std::vector<Entry> passengersToRemove, Entry newPassenger,
                       std::optional<HeroLook> newPassengerLook);
  // With the comparison, if that is open.
  void Hide();
  void RunEnded() override { Hide(); }

 private:
  using Passenger = std::shared_ptr<PassengerRuntimeData>;

  std::vector<Passenger> Candidates(const std::vector<Entry>& passengersToRemove) const;
  void AddItem(const Passenger& passenger);

  Container* const _container = Container::Current();
  Inject<IViewService> _viewService;
  Inject<IPassengerService> _passengerService;
  Inject<PassengerComparePopUpController> _comparePopUpController;
  Inject<ITowerPersistentDataService> _towerPersistentDataService;
  Inject<ITowerViewService> _towerViewService;
  Ref<PassengerChoicePanelView> _panelView;
  Passenger _chosen;  // from a tap to the end of its comparison
};

}  // namespace Game::inline Passengers
