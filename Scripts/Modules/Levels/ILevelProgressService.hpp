#pragma once
#include "Scripts/Game.hpp"
#include "Scripts/Modules/Kinds/StageType.hpp"

namespace Game {
inline namespace Stops {
struct StageData;
}
inline namespace Levels {

// What the events of a stage tell.
struct StageRuntimeData {
  int stageIndex = 0;
  enum StageType stageType = StageType::none;
};

// Where on its route the train is. Stages count from 0, the final stop included.
class ILevelProgressService {
 public:
  virtual ~ILevelProgressService() = default;

  // Before the stage is entered. One listener, StageCheckpoints, saves it: what an earlier one changes is
  // saved with it, and done again after each restart.
  Event<const StageRuntimeData&> OnStageStarted;
  Event<const StageRuntimeData&> OnStageCompleted;  // before the next one begins
  Event<float> OnStageDistanceUpdated;              // units driven in this stage
  Event<> OnStageDistancePassed;                    // with every update beyond the stage's length
  Event<> OnEnemyDestroyed;                         // before he is counted

  int CurrentEnemiesCount = 0;
  int CurrentSpawnedEnemies = 0, CurrentDestroyedEnemies = 0;  // in this stage

  virtual int AllStages() const = 0;
  virtual int CurrentStageIndex() const = 0;
  // The index that the last move to a next stage has reached.
  virtual int CompletedStageIndex() const = 0;
  int LastStageIndex() const { return AllStages() - 1; }
  bool IsLastStageNow() const { return CurrentStageIndex() >= LastStageIndex(); }
  float LevelProgress() const {
    return AllStages() == 0 ? 0.0f : 1.0f / float(AllStages()) * float(CurrentStageIndex());
  }

  // In this stage or a later one. Without a route always.
  virtual bool CanRaidersCome() const = 0;

  // The same place without counting a death point before it, as saves want it.
  virtual int NormalizeStageIndex(int rawIndex) const = 0;
  // For a run that is continued.
  virtual void ChangeStageIndex(int lastSavedStage) = 0;

  // ---- called by whoever runs the stages
  virtual void StartNewStage(const StageData& stageData) = 0;
  virtual void CompleteStage(StageType stageType) = 0;
  virtual void SetNextStage() = 0;  // from the last one it leads nowhere
  virtual void ResetCompletedStage() = 0;
  virtual void Reset() = 0;

  virtual void AddPassedDistance(float distance) = 0;  // not a negative one, nor while paused
  virtual void PauseProgress() = 0;
  virtual void ResumeProgress() = 0;
  void ForceInvokePassesDistance() { OnStageDistancePassed(); }
  void DestroyEnemy() {
    OnEnemyDestroyed();
    ++CurrentDestroyedEnemies;
  }
};

}  // namespace Levels
}  // namespace Game
