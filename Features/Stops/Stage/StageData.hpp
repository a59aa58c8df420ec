#pragma once
#include <memory>

#include "Features/Stops/Stage/IStageConfig.hpp"
#include "Features/Stops/StopComponent.hpp"

namespace Game::inline Stops {

// One stage of the running level. ILevelContext has them all, the last one is the final stop.
struct StageData {
  Ref<StopComponent> stageStopObject;  // inactive until the train comes; of a battle its barricade, if any
  std::shared_ptr<const IStageConfig> stageConfig;
  float overridenMovingDistance = -1;  // to drive to this stage; below 0 it is the usual one
  bool isFirstStage = false;
  bool skipStageRewards = false;  // of battles
  bool hideBattleFlag = false;
};

}  // namespace Game::inline Stops
