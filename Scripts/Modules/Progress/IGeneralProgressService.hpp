#pragma once

namespace Game::inline Progress {

// The player's way through the levels. Each change is saved at once.
class IGeneralProgressService {
 public:
  virtual ~IGeneralProgressService() = default;

  // The number of the level as the player sees it, from 1.
  virtual int LevelShowNumber() const = 0;
  virtual void SetLevelShowNumber(int number) = 0;
  virtual int PlayerDeathCount() const = 0;
  virtual void SetPlayerDeathCount(int count) = 0;

  // Stages of all levels that were won, and the highest one ever reached, counted through all levels.
  virtual int PassedStagesPersistent() const = 0;
  virtual int MaxReachedLogicalStage() const = 0;
  virtual void UpdatePassedStages(int stagesPassed) = 0;
  // When routes have changed their length: the levels before the present one have so many stages now, and
  // the present one so many. The record within the present level stays.
  virtual void RecountPassedStages(int passedStages, int presentStages) = 0;
  // By the stage's index in its level. Only a higher stage counts.
  virtual void UpdateMaxReachedLogicalStage(int stageIndex) = 0;
};

}  // namespace Game::inline Progress
