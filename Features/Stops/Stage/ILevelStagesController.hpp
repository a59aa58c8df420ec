#pragma once
#include "Features/Stops/Stage/StageController.hpp"

namespace Game::inline Stops {

// Leads the train from stage to stage.
class ILevelStagesController {
 public:
  virtual ~ILevelStagesController() = default;

  Event<> OnAllStagesCompleted;  // the level is won

  virtual StageController* CurrentStageController() const = 0;  // nothing between two stages
  // Begins the stage that ILevelProgressService names, and goes on by itself from there.
  virtual void StartStage() = 0;
  virtual void ExitAndCleanUp() = 0;

  // ---- passed on to the running stage
  virtual void OnPlayerDied() = 0;
  virtual void OnPlayerDeathPending() = 0;
  virtual void OnPlayerRevived() = 0;

  // For developers. Only forwards, never from the final stop, and not while a revive is offered.
  virtual void ForcePassToStage(int stageIndex) = 0;
  virtual void ForcePassToNextStage() = 0;
  virtual void ForcePassToBoss() = 0;
  virtual Task<> ForcePassToBossKill() = 0;  // to the final stop where no boss is ahead
};

}  // namespace Game::inline Stops
