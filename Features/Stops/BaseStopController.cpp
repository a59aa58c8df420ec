/*
 * Carries a stop's visit from entry to reward. Enter starts StageCompleted, which runs the
 * subclass's StageFlow, then the common reward flow, and then reports completion; Exit and the
 * player's death end the flow. The payment helpers note each prize in the saved battle model, and
 * StageCompleted counts those notes so that a continued run does not replay a stop that has
 * reached its limit.
 */
#include "Features/Stops/BaseStopController.hpp"

#include "Engine/Data/Enum.hpp"
#include "Engine/World/Waits.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/LevelHud/LevelNotificationPanel.hpp"
#include "Features/Levels/Templates/LevelTemplates.hpp"
#include "Features/Passengers/BlockPassengerView.hpp"
#include "Features/PlayerTower/Health/TowerHealthable.hpp"
#include "Features/PlayerTower/ITowerPersistentDataService.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Features/Rewards/IGlobalRewardsService.hpp"
#include "Features/Rewards/Window/GeneralRewardWindowController.hpp"

namespace Game::inline Stops {

void BaseStopController::Enter(std::shared_ptr<StageData> stageData) {
  StageController::Enter(std::move(stageData));
  MainInfoState(true);
  _passengersAbilityInfoService->RefreshView(false);
  Run(StageCompleted(), "A stop");
}

void BaseStopController::Exit() {
  StageController::Exit();
  _flow.End();
}

void BaseStopController::OnPlayerDied() {
  StageController::OnPlayerDied();
  _flow.End();
}

Task<> BaseStopController::StageCompleted() {
  Wait afterEnter = NextFrame();  // Enter runs inside the completion of the stage before
  try {
    // With MostPayments 1 and one payment noted, StageFlow is not started again and the visit goes
    // on to the stage's rewards.
    if (Payments() < MostPayments()) _flow = StageFlow();
    co_await _flow.With(Token());
    co_await afterEnter;
    if (Token().IsCancelled()) co_return;  // a run that was given up meanwhile gets no reward
    co_await _stageCompletedFlow->OnStageCompleted(StageType());
  } catch (const std::exception& error) {
    Log::Gameplay::Error("The stop {0} ends early: {1}", EnumName(StageType()), error.what());
    HideWindow();
  }
  // Awaited here too, since a failure may come before the wait in the try block. It stands after
  // the handler because co_await is not allowed inside one.
  co_await afterEnter;
  OnComplete();
}

// ---- the station

void BaseStopController::OnMovedToPoint() {
  if (StageType() != StageType::final) _audioService->PlaySound(SoundType::TrainStop);
  MainInfoState(false);
}

void BaseStopController::EnableStation() {
  if (!Stop()) throw std::runtime_error("the stop " + EnumName(StageType()) + " has no station");
  SceneObject& station = Stop()->Object();
  if (station.IsActive()) throw std::runtime_error("its station is active already");
  // Reckoned from where the train is now, so this has to come before the drive: with the train at
  // x 12 and 8 to go, the station stands at 20.
  station.SetPosition({TowerPos().x + DistanceToStop(), RoadsBackEdge});
  station.SetActive(true);
}

Task<> BaseStopController::DriveToStation() {
  EnableStation();
  co_await TowerMovingToPoint(0, true);
}

void BaseStopController::React(void (BlockPassengerAnimator::*emotion)()) {
  if (Stop() && Stop()->Character) (*Stop()->Character->PassengerAnimator.*emotion)();
}

bool BaseStopController::SayIfTrainIsFull() {
  if (!InGame<ITowerPersistentDataService>()->IsMaxBlocksCount()) return false;
  InGame<LevelNotificationPanelController>()->ShowTrainIsFull();
  return true;
}

// ---- payments

int BaseStopController::Payments() const {
  // PaidStops has one entry for each payment: {2, 5, 5} gives 2 at stage index 5.
  return int(
      std::ranges::count(_battleProgress->Model().PaidStops, _levelProgressService->CurrentStageIndex()));
}

void BaseStopController::NotePayment() {
  BattleModel& battle = _battleProgress->Model();
  battle.PaidStops.push_back(_levelProgressService->CurrentStageIndex());
  battle.BoughtTries = 0;
  battle.TowerSavedHp = _towerHolder->Tower->TowerHealthable->HealthComponent().Health();  // a won repair
  _battleProgress->SaveData();
}

void BaseStopController::Pay(const RewardData& reward) {
  InGame<IGlobalRewardsService>()->ApplyReward(reward);
  NotePayment();
}

Task<> BaseStopController::ShowAndPay(RewardData reward) {
  // When the window reports false, the throw comes before Pay, so the reward is neither applied
  // nor noted.
  if (!co_await InGame<GeneralRewardWindowController>()->Show(reward, Token())) throw Cancelled{};
  Pay(reward);
}

Task<bool> BaseStopController::OfferCards(CardsOffer offer) {
  offer.token = Token();
  bool isTaken = co_await InGame<ICardsRuntimeShowFlow>()->Offer(std::move(offer));
  // A cancelled offer leaves through the exception and notes nothing. A declined one notes nothing
  // either, but lets the flow go on.
  if (Token().IsCancelled()) throw Cancelled{};
  if (isTaken) NotePayment();
  co_return isTaken;
}

}  // namespace Game::inline Stops
