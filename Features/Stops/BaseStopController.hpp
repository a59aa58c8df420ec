#pragma once
#include "Features/Cards/ICardsRuntimeShowFlow.hpp"
#include "Features/Passengers/Abilities/IPassengersAbilityInfoService.hpp"
#include "Features/Passengers/Views/BlockPassengerAnimator.hpp"
#include "Features/Stops/Stage/StageCompletedFlow.hpp"
#include "Features/Stops/Stage/StageController.hpp"
#include "Scripts/Modules/Progress/BattleModel.hpp"
#include "Scripts/Modules/RewardSystem/RewardData.hpp"

namespace Game::inline Stops {

// A stage at which the train halts before something. A class for one kind of stop writes down what happens
// there from the arrival to the end; the rewards follow, and the route goes on.
//
//   Task<> TicketStageController::StageFlow() {
//     co_await DriveToStation();
//     co_await OfferCards({.point = CardChoicePoint::tickets});
//   }
class BaseStopController : public StageController {
 public:
  void Enter(std::shared_ptr<StageData> stageData) override;
  void Exit() override;
  void OnPlayerDied() override;

 protected:
  // When it fails, the stage ends all the same. When the stage is left, it ends at its wait, with all tasks
  // that it awaits directly: their scope guards close the windows and put back what was changed.
  virtual Task<> StageFlow() = 0;
  // Called after a failure, so that nothing stays open.
  virtual void HideWindow() {}
  // A continued run passes a stop that has paid so often.
  virtual int MostPayments() const { return 1; }

  void OnMovedToPoint() override;

  StopComponent* Stop() const { return _stageData->stageStopObject.Get(); }
  template <class T>
  T* Stop() const {
    return dynamic_cast<T*>(Stop());
  }
  template <class T>
  const T& Config() const {
    return dynamic_cast<const T&>(*_stageData->stageConfig);
  }
  // Shows the stop where the train is going to halt. Throws without one, and for one that is there already.
  void EnableStation();
  // That, and the drive.
  Task<> DriveToStation();
  // Lets the station's figure show an emotion, if there is a figure.
  void React(void (BlockPassengerAnimator::*emotion)());

  // ---- the saved visit. A payment is noted in the frame in which it is made, so that neither the prize nor
  // the note reaches the disk alone.
  int Payments() const;  // at this stop, in this run
  void NotePayment();
  // These note theirs.
  void Pay(const RewardData& reward);
  Task<> ShowAndPay(RewardData reward);     // through the reward window
  Task<bool> OfferCards(CardsOffer offer);  // whether one was taken

  // Tells the player when the train takes no further block, and answers whether that is so.
  bool SayIfTrainIsFull();

  Inject<IPassengersAbilityInfoService> _passengersAbilityInfoService;
  Inject<ILevelProgressService> _levelProgressService;
  Inject<IBattleProgress> _battleProgress;

 private:
  Task<> StageCompleted();

  Task<> _flow;
  Inject<StageCompletedFlow> _stageCompletedFlow;
};

}  // namespace Game::inline Stops
