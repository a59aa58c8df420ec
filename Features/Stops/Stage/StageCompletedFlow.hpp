#pragma once
#include "Features/Rewards/ILevelRewardService.hpp"
#include "Scripts/Modules/Levels/ILevelContext.hpp"
#include "Scripts/Modules/Levels/ILevelProgressService.hpp"

namespace Game::inline Stops {

// What the player gets at the end of a stage, with the time to see it.
class StageCompletedFlow final {
 public:
  Task<> OnStageCompleted(StageType stageType);

 private:
  int BossesSoFar() const;  // of the route, with that of the running stage

  InGame<ILevelContext> _levelContext;
  InGame<ILevelProgressService> _levelProgressService;
  InGame<ILevelRewardService> _levelRewardService;
};

}  // namespace Game::inline Stops
