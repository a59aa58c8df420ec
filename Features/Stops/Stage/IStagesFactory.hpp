#pragma once
#include <memory>

#include "Features/Stops/Stage/StageData.hpp"
#include "Scripts/Game.hpp"

namespace Game {
inline namespace Levels {
class LevelData;
}

inline namespace Stops {

// Makes what stands at the stages of a level.
class IStagesFactory {
 public:
  virtual ~IStagesFactory() = default;

  // The stop of a stage, still inactive. Nothing for battles without a barricade and for stops that are
  // decided on the way.
  virtual Task<StopComponent*> CreateStage(LevelData& levelData, int stageIndex, int showNumber,
                                           const IStageConfig& config) = 0;
  virtual std::shared_ptr<StageData> CreateStageData(StopComponent* stop,
                                                     std::shared_ptr<const IStageConfig> config) = 0;
};

}  // namespace Stops
}  // namespace Game
