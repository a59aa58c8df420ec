#pragma once
#include "Features/Passengers/Choice/PassengerChoicePanelController.hpp"
#include "Features/Passengers/IPassengerService.hpp"
#include "Features/Passengers/Views/IPassengerEmotionService.hpp"
#include "Features/PlayerTower/ITowerPersistentDataService.hpp"
#include "Features/Stops/Passengers/PassengerStopComponent.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"

namespace Game::inline Stops {

// Brings a passenger from a stop onto the train, also when somebody must get off for that.
class PassengerChangeController final {
 public:
  using Entries = std::vector<std::shared_ptr<PassengerConfig>>;

  // Those on board, without the hero.
  Entries PassengersToRemove() const;

  // Seats the one at that place of the stop and calls back in the same frame. On a full train the player is
  // asked who makes room: when nobody does, the passenger stays at the stop and the answer is false.
  Task<bool> Board(WaitingPassenger passenger, PassengerStopComponent& stop, int index,
                   Entries startPassengersToRemove, std::function<void()> onBoarded);
  // The passengers greet a newcomer, if he has got a seat.
  Task<> Welcome(PassengerType type, Ref<BlockPassengerView> newcomer);

 private:
  // True in the frame in which a seat has become free.
  Task<bool> ChangeFlow(Entries startPassengersToRemove, WaitingPassenger newPassenger,
                        PassengerStopComponent& stop, int index);

  Inject<PassengerChoicePanelController> _choicePanel;
  Inject<IPassengerService> _passengerService;
  Inject<IPassengerEmotionService> _emotions;
  Inject<ITowerPersistentDataService> _train;
  Inject<ITowerHolder> _towerHolder;
};

}  // namespace Game::inline Stops
