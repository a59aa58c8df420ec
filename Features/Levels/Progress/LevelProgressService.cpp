/*
 * Tracks where a run stands on its route: the current stage, the distance covered on it and the
 * stages started so far. SetNextStage moves the index, StartNewStage then begins whatever stage
 * the index points to, and AddPassedDistance feeds the distance until the stage's length is
 * exceeded.
 */
#include "Features/Levels/Progress/LevelProgressService.hpp"

#include <ranges>

#include "Features/Stops/Stage/StageData.hpp"

namespace Game::inline Levels {

bool LevelProgressService::CanRaidersCome() const {
  const auto& stages = _levelContext->CurrentLevelStages;
  // With no stages the answer is yes. Otherwise stages before the current one don't count, but the
  // current one does.
  return stages.empty() ||
         std::ranges::any_of(stages | std::views::drop(_currentStageIndex), [](auto& stage) {
           return stage->stageConfig && stage->stageConfig->CanBringRaiders();
         });
}

int LevelProgressService::NormalizeStageIndex(int rawIndex) const {
  const auto& stages = _levelContext->CurrentLevelStages;
  // At most one is taken off, and the stage at rawIndex itself isn't looked at: with a deathPoint
  // at index 2, 5 becomes 4 but 2 stays 2.
  for (int i = 0; i < std::min(rawIndex, int(stages.size())); ++i)
    if (stages[i]->stageConfig && stages[i]->stageConfig->StageType() == StageType::deathPoint)
      return rawIndex - 1;
  return rawIndex;
}

void LevelProgressService::StartNewStage(const StageData& stageData) {
  // The counters are cleared before OnStageStarted, so its listeners already see zeros; the
  // history gets the stage only after them.
  ResetStage();
  const StageRuntimeData stage{_currentStageIndex, stageData.stageConfig->StageType()};
  OnStageStarted(stage);
  _stagesHistory.push_back(stage);
  _generalProgressService->UpdateMaxReachedLogicalStage(_currentStageIndex);
}

void LevelProgressService::SetNextStage() {
  if (_currentStageIndex + 1 == AllStages()) return;
  _completedStageIndex = ++_currentStageIndex;
}

void LevelProgressService::Reset() {
  ResetStage();
  _currentStageIndex = 0;
  _stagesHistory.clear();
}

void LevelProgressService::ResetStage() {
  CurrentSpawnedEnemies = CurrentDestroyedEnemies = 0;
  _currentPassedDistanceOnStage = 0;
}

void LevelProgressService::AddPassedDistance(float distance) {
  if (distance < 0 || _paused) return;
  _currentPassedDistanceOnStage += distance;
  OnStageDistanceUpdated(_currentPassedDistanceOnStage);
  // Exactly 30 isn't enough. Beyond it the event is raised again by each further call that gets
  // here, until ResetStage.
  if (_currentPassedDistanceOnStage > GetStageDistance()) OnStageDistancePassed();
}

}  // namespace Game::inline Levels
