#include "Features/Levels/Progress/LevelProgressService.hpp"

namespace Game::inline Levels {

int LevelProgressService::NormalizeStageIndex(int rawIndex) const {
  const auto& stages = _levelContext->CurrentLevelStages;
  for (int i = 0; i < std::min(rawIndex, int(stages.size())); ++i)
    if (stages[i]->stageConfig && stages[i]->stageConfig->StageType() == StageType::deathPoint)
      return rawIndex - 1;
  return rawIndex;
}

void LevelProgressService::StartNewStage(const StageData& stageData) {
  OnStageStarted({_currentStageIndex, stageData.stageConfig->StageType()});
  _generalProgressService->UpdateMaxReachedLogicalStage(_currentStageIndex);
}

void LevelProgressService::SetNextStage() {
  if (_currentStageIndex + 1 == AllStages()) return;
  _completedStageIndex = ++_currentStageIndex;
}

}  // namespace Game::inline Levels
