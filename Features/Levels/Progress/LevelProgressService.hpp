#pragma once
#include "Features/Levels/Progress/ILevelProgressService.hpp"
#include "Scripts/Modules/Levels/ILevelContext.hpp"
#include "Scripts/Modules/Progress/IGeneralProgressService.hpp"

namespace Game::inline Levels {

class LevelProgressService final : public ILevelProgressService {
 public:
  int AllStages() const override { return int(_levelContext->CurrentLevelStages.size()); }
  int CurrentStageIndex() const override { return _currentStageIndex; }
  int CompletedStageIndex() const override { return _completedStageIndex; }

  int NormalizeStageIndex(int rawIndex) const override;
  void ChangeStageIndex(int lastSavedStage) override { _currentStageIndex = lastSavedStage; }

  void StartNewStage(const StageData& stageData) override;
  void CompleteStage(StageType stageType) override { OnStageCompleted({_currentStageIndex, stageType}); }
  void SetNextStage() override;
  void ResetCompletedStage() override { _completedStageIndex = 0; }
  void Reset() override { _currentStageIndex = 0; }

 private:
  Inject<ILevelContext> _levelContext;
  Inject<IGeneralProgressService> _generalProgressService;
  int _currentStageIndex = 0;
  int _completedStageIndex = 0;
};

}  // namespace Game::inline Levels
