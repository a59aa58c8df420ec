#include "Features/Stops/Stage/LevelStagesController.hpp"

#include "Engine/World/Waits.hpp"
#include "Features/LevelHud/KestrowGamePanel.hpp"
#include "Features/Levels/Locations/LocationConfig.hpp"
#include "Features/ProgressMap/LevelProgressBaseUI.hpp"
#include "Features/Stops/StageKinds.hpp"

namespace Game::inline Stops {
namespace {

constexpr float TimeToMoveMap = 4;  // seconds after the start of a stage

}  // namespace

void LevelStagesController::StartStage() {
  int index = _levelProgressService->CurrentStageIndex();
  std::shared_ptr<StageData> stageData = _levelContext->CurrentLevelStages.at(size_t(index));
  _current = CreateStageController(stageData->stageConfig->StageType(), _container);
  if (!_current) return;
  Run(_progressBar = UpdateProgressBarAsync(), "The map of the level");
  _levelProgressService->StartNewStage(*stageData);
  _analyticsService->LevelStageStarted(Tag(), index);
  _completed = _current->OnStageCompleted.Connect(this, &LevelStagesController::StageCompleted);
  _current->Enter(std::move(stageData));
}

Task<> LevelStagesController::UpdateProgressBarAsync() {
  LevelProgressBaseUI& map = *_gameUIHolder->GamePanel->LevelProgressBaseUI;
  int stage = _levelProgressService->CurrentStageIndex();
  map.Fill(stage);
  co_await Seconds(TimeToMoveMap);
  map.MoveElementsToStagePositions(stage, true);
  map.InitializeAlpha(stage, true);
  map.UpdateViews(stage);
}

void LevelStagesController::StageCompleted() {
  enum StageType type = _current->StageType();
  _analyticsService->LevelStageCompleted(Tag(), _levelProgressService->CurrentStageIndex());
  _levelProgressService->CompleteStage(type);
  if (_adsService) _adsService->StopRewardLoading();
  ExitFromStage();
  if (type == StageType::final) return OnAllStagesCompleted();
  _levelProgressService->SetNextStage();
  StartStage();
}

void LevelStagesController::ExitFromStage() {
  if (!_current) return;
  _completed.Disconnect();
  _progressBar.End();
  if (_last) _last->CleanUp();
  _last = std::move(_current);
  _last->Exit();
}

void LevelStagesController::ExitAndCleanUp() {
  ExitFromStage();
  if (_last) _last->CleanUp();
  _last.reset();
}

void LevelStagesController::OnPlayerDied() {
  if (_current) _current->OnPlayerDied();
}
void LevelStagesController::OnPlayerDeathPending() {
  if (_current) _current->OnPlayerDeathPending();
}
void LevelStagesController::OnPlayerRevived() {
  if (_current) _current->OnPlayerRevived();
}

void LevelStagesController::ForcePassToStage(int stageIndex) {
  if (!_current || _current->StageType() == StageType::final) return;
  if (stageIndex <= _levelProgressService->CurrentStageIndex()) return;
  if (stageIndex > _levelProgressService->LastStageIndex()) return;
  auto& left = _levelContext->CurrentLevelStages[size_t(_levelProgressService->CurrentStageIndex())];
  ExitAndCleanUp();
  if (left->stageStopObject) left->stageStopObject->Object().SetActive(false);
  _levelProgressService->ChangeStageIndex(stageIndex);
  StartStage();
}

std::string_view LevelStagesController::Tag() const { return _levelContext->Location->DisplayName; }

}  // namespace Game::inline Stops
