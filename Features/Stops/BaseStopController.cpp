#include "Features/Stops/BaseStopController.hpp"

#include "Engine/Data/Enum.hpp"
#include "Features/Levels/Templates/LevelTemplates.hpp"

namespace Game::inline Stops {

void BaseStopController::Enter(std::shared_ptr<StageData> stageData) {
  StageController::Enter(std::move(stageData));
  MainInfoState(true);
  if (_passengersAbilityInfoService) _passengersAbilityInfoService->RefreshView(false);
  Run(StageCompleted(), "A stop");
}

Task<> BaseStopController::StageCompleted() {
  try {
    co_await StageFlow();
    if (Token().IsCancelled()) co_return;  // a run that was given up meanwhile gets no reward
    co_await _stageCompletedFlow->OnStageCompleted(StageType());
  } catch (const std::exception& error) {
    Log::Gameplay::Error("The stop {0} ends early: {1}", EnumName(StageType()), error.what());
    HideWindow();
  }
  OnComplete();
}

void BaseStopController::OnMovedToPoint() {
  if (StageType() != StageType::final) _audioService->PlaySound(SoundType::TrainStop);
  MainInfoState(false);
}

void BaseStopController::EnableStation() {
  if (!Stop()) throw std::runtime_error("the stop " + EnumName(StageType()) + " has no station");
  SceneObject& station = Stop()->Object();
  station.SetPosition({TowerPos().x + DistanceToStop(), RoadsBackEdge});
  station.SetActive(true);
}

}  // namespace Game::inline Stops
