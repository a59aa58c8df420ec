/*
 * Moves a waiting passenger from a stop onto the train. With a free seat he boards at once;
 * otherwise ChangeFlow walks a copy of him to the train while the player chooses who gets off, and
 * Board goes on only if somebody does. The new passenger is created and the caller told in one
 * frame, before any animation is waited for.
 */
#include "Features/Stops/Passengers/PassengerChangeController.hpp"

#include "Engine/Graphics/SortingGroup.hpp"
#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/Tween/Sequence.hpp"
#include "Engine/World/Waits.hpp"
#include "Features/Passengers/PassengerConfigData.hpp"
#include "Features/Passengers/Views/BlockPassengerAnimator.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Scripts/Extensions/PumpAnim.hpp"
#include "Scripts/Extensions/ScopeGuard.hpp"

namespace Game::inline Stops {
namespace {

constexpr Vec2 BesideTheTrain{3, 0.5f};  // where a newcomer waits for a seat, clear of the cowcatcher
constexpr float WalkToTrainSeconds = 0.3f, NewcomerFadeSeconds = 0.4f, SeatEmptySeconds = 0.3f;
constexpr float MysteriousSeconds = 1;  // until his copy has taken shape

}  // namespace

PassengerChangeController::Entries PassengerChangeController::PassengersToRemove() const {
  Entries entries;
  for (const auto& passenger : _train->GetCurrentPassengers(false))
    entries.push_back(passenger->PassengerConfig);
  return entries;
}

Task<bool> PassengerChangeController::Board(WaitingPassenger passenger, PassengerStopComponent& stop,
                                            int index, Entries startPassengersToRemove,
                                            std::function<void()> onBoarded) {
  // Read before ChangeFlow, which frees a seat and so would change the answer.
  bool isSwap = !_train->HasPassengerSlots();
  if (isSwap && !co_await ChangeFlow(std::move(startPassengersToRemove), passenger, stop, index))
    co_return false;
  stop.PassengerVisible(index, false);
  Ref<BlockPassengerView> view =
      _passengerService->CreateNewPassenger(passenger.config, false, 0, passenger.look);
  onBoarded();
  if (view && isSwap) {  // both changes are saved already; only the figure waits
    view->DisableView();
    // Runs beside the wait below, which has the same length, so the greeting starts about when the
    // figure is back in view.
    Sequence(*view).Interval(SeatEmptySeconds).Call([view] {
      view->EnableView();
      PumpAnim::Pump(view->Object(), PumpData::Smooth);
    });
    co_await Seconds(SeatEmptySeconds);
  }
  co_await Welcome(passenger.config->ConfigData->passengerType, view);
  co_return true;
}

Task<> PassengerChangeController::Welcome(PassengerType type, Ref<BlockPassengerView> newcomer) {
  if (type == PassengerType::mysterious) co_await Seconds(MysteriousSeconds);
  _emotions->PlayPassengerPickedUp(newcomer.Get());
}

Task<bool> PassengerChangeController::ChangeFlow(Entries startPassengersToRemove,
                                                 WaitingPassenger newPassenger, PassengerStopComponent& stop,
                                                 int index) {
  stop.PassengerVisible(index, false);
  Ref<StopFigure> figure = SpawnWaitingPassenger(newPassenger, *stop.Object().Parent());
  bool hasSeat = false;
  // Undoes the visit on every way out without a seat, also when the flow is destroyed during the
  // choice: the passenger shows at the stop again and his copy goes. Either object may be gone by
  // then, hence the checks. `hasSeat` is captured by reference, to read its final value.
  ScopeGuard back([&hasSeat, figure, index, stop = Ref(stop)] {
    if (hasSeat) return;
    if (stop) stop->PassengerVisible(index, true);
    if (figure) figure->Object().Destroy();
  });
  figure->SortingGroup->SetOrder(1);
  figure->Object().SetPosition(stop.GetPassengerSlot(index)->Position());
  figure->PassengerAnimator->ForceIdleEmotion();
  // Not awaited, so the choice opens while he is still walking. With the tower at (10, 0) he goes
  // to (13, 0.5).
  TweenMove(figure->Object(), _towerHolder->Tower->Object().Position().XY() + BesideTheTrain,
            WalkToTrainSeconds)
      .Ease(Ease::InOutCubic);

  hasSeat = co_await _choicePanel->ShowPanel(std::move(startPassengersToRemove), newPassenger.config,
                                             newPassenger.look);
  // The fade isn't awaited either, so Board can fill the seat in the frame in which it became
  // free.
  if (hasSeat && figure) {
    figure->FadePassengerView(0, NewcomerFadeSeconds);
    figure->Object().DestroyAfter(NewcomerFadeSeconds);
  }
  co_return hasSeat;
}

}  // namespace Game::inline Stops
