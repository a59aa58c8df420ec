/*
 * Holds the state of a run's progress and the short answers about it, while the longer steps are
 * in the source file. The current and the completed index are kept apart: SetNextStage sets both
 * to the same number, but afterwards each can be changed without the other.
 */
#pragma once
#include "Scripts/Modules/Levels/ILevelContext.hpp"
#include "Scripts/Modules/Levels/ILevelProgressService.hpp"
#include "Scripts/Modules/Progress/IGeneralProgressService.hpp"

namespace Game::inline Levels {

class LevelProgressService final : public ILevelProgressService {
 public:
  int AllStages() const override { return int(_levelContext->CurrentLevelStages.size()); }
  int CurrentStageIndex() const override { return _currentStageIndex; }
  int CompletedStageIndex() const override { return _completedStageIndex; }

  bool CanRaidersCome() const override;

  int NormalizeStageIndex(int rawIndex) const override;
  // Only the index moves: the completed index, the distance and the history stay as they were.
  void ChangeStageIndex(int lastSavedStage) override { _currentStageIndex = lastSavedStage; }

  void StartNewStage(const StageData& stageData) override;
  // This only tells the listeners. Moving on takes a separate SetNextStage.
  void CompleteStage(StageType stageType) override { OnStageCompleted({_currentStageIndex, stageType}); }
  void SetNextStage() override;
  void ResetCompletedStage() override { _completedStageIndex = 0; }
  void Reset() override;

  void AddPassedDistance(float distance) override;
  void PauseProgress() override { _paused = true; }
  void ResumeProgress() override { _paused = false; }
  float GetStageDistance() const { return 30; }  // units, the same for all stages
  // All that were started since the last reset.
  const std::vector<StageRuntimeData>& StagesHistory() const { return _stagesHistory; }

 private:
  void ResetStage();

  Inject<ILevelContext> _levelContext;
  Inject<IGeneralProgressService> _generalProgressService;
  int _currentStageIndex = 0;
  int _completedStageIndex = 0;
  float _currentPassedDistanceOnStage = 0;
  // While set, AddPassedDistance drops what it is given, so that distance isn't made up for later.
  // Reset doesn't clear it.
  bool _paused = false;
  std::vector<StageRuntimeData> _stagesHistory;
};

}  // namespace Game::inline Levels
