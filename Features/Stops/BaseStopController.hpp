#pragma once
#include "Features/Passengers/Abilities/IPassengersAbilityInfoService.hpp"
#include "Features/Stops/Stage/StageCompletedFlow.hpp"
#include "Features/Stops/Stage/StageController.hpp"

namespace Game::inline Stops {

// A stage at which the train halts before something. A class for one kind of stop writes down what happens
// there from the arrival to the end; the rewards follow, and the route goes on.
//
//   Task<> TicketStageController::StageFlow() {
//     EnableStation();
//     co_await TowerMovingToPoint(0, true);
//     co_await ShowTickets().With(Token());
//   }
class BaseStopController : public StageController {
 public:
  void Enter(std::shared_ptr<StageData> stageData) override;

 protected:
  // When it fails, the stage ends all the same.
  virtual Task<> StageFlow() = 0;
  // Called after a failure, so that nothing stays open.
  virtual void HideWindow() {}
  void OnMovedToPoint() override;

  StopComponent* Stop() const { return _stageData->stageStopObject.Get(); }
  template <class T>
  T* Stop() const {
    return dynamic_cast<T*>(Stop());
  }
  // Shows the stop where the train is going to halt.
  void EnableStation();

  InjectIfBound<IPassengersAbilityInfoService> _passengersAbilityInfoService;

 private:
  Task<> StageCompleted();

  Inject<StageCompletedFlow> _stageCompletedFlow;
};

}  // namespace Game::inline Stops
