/*
 * The shared part of a stage: Enter fixes the distance and opens a new token, TowerMovingToPoint
 * drives the train and reports with OnMovedToPoint, and OnComplete raises the event that ends the
 * stage. The drive and the wait for a pending death both take the token, so Exit or a lost train
 * stops them.
 */
#include "Features/Stops/Stage/StageController.hpp"

#include "Engine/World/Waits.hpp"
#include "Features/LevelHud/KestrowGamePanel.hpp"
#include "Features/LevelHud/LevelInfoPanelView.hpp"
#include "Features/LevelHud/PassengersAbilityPanel.hpp"
#include "Features/PlayerTower/Health/TowerHealthable.hpp"
#include "Features/PlayerTower/Movement/TowerMover.hpp"
#include "Features/PlayerTower/Tower.hpp"

namespace Game::inline Stops {
namespace {

constexpr float FirstStageDistance = 15, StandingDistance = 30, RollingDistance = 15;

}  // namespace

// Token and DistanceToStop count from here on. The distance is found now, because it depends on
// whether the train stands or rolls at this moment.
void StageController::Enter(std::shared_ptr<StageData> stageData) {
  _stageData = std::move(stageData);
  _cts.Renew();
  _distanceToStop = FindDistance();
}

float StageController::FindDistance() const {
  if (_stageData->isFirstStage) return FirstStageDistance;
  // 0 is a valid setting and means no drive; the default of -1 falls through to the usual
  // distance.
  if (_stageData->overridenMovingDistance >= 0) return _stageData->overridenMovingDistance;
  return _towerHolder->Tower->Mover->CurrentMovementType() == MovementType::none ? StandingDistance
                                                                                 : RollingDistance;
}

Vec3 StageController::TowerPos() const { return _towerHolder->Tower->Mover->Object().Position(); }

bool StageController::IsPlayerAlive() const {
  return _towerHolder->Tower && _towerHolder->Tower->TowerHealthable->IsAlive();
}

void StageController::MainInfoState(bool state) {
  KestrowGamePanel& panel = *_gameUIHolder->GamePanel;
  for (Ref<BaseUIItem> item :
       {Ref<BaseUIItem>(panel.PassengersAbilityPanel), Ref<BaseUIItem>(panel.LevelInfoPanelView)})
    state ? item->Show() : item->Hide();
  state ? _boostersPanelController->Show() : _boostersPanelController->Hide();
}

Task<> StageController::TowerMovingToPoint(float customDistance, bool playMovementSound) {
  float distance = customDistance > 0 ? customDistance : DistanceToStop();
  // Without a distance there is neither sound nor drive, yet OnMovedToPoint still follows.
  if (distance > 0) {
    if (playMovementSound) _audioService->PlaySound(SoundType::TrainMovement);
    if (_passengerEmotionService) _passengerEmotionService->SetTowerMoveState(true);
    co_await _towerHolder->Tower->Mover->CustomMove(distance, Token(), _stageData->isFirstStage);
    if (_passengerEmotionService) _passengerEmotionService->SetTowerMoveState(false);
  }
  OnMovedToPoint();
}

void StageController::OnComplete() { Run(CompleteWhenDeathResolved(), "The end of a stage"); }

Task<> StageController::CompleteWhenDeathResolved() {
  if (co_await WaitForDeathResolved()) OnStageCompleted();
}

Task<bool> StageController::WaitForDeathResolved() {
  if (Token().IsCancelled()) co_return false;
  // The usual case, which goes on without a wait.
  if (!IsDeathPending()) co_return true;
  // False when the token is cancelled first. A resolved wait isn't enough either, as the death may
  // have become final.
  bool isResolved = co_await Until([this] { return !IsDeathPending(); }).With(Token()).Completed();
  co_return (isResolved && IsPlayerAlive());
}

}  // namespace Game::inline Stops
