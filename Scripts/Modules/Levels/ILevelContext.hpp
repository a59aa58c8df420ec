#pragma once
#include <memory>

#include "Scripts/Game.hpp"
#include "Scripts/Modules/Levels/LevelMode.hpp"

namespace Game {
inline namespace Stops {
struct StageData;
}

inline namespace Levels {
class LevelData;
struct LocationConfig;

// What all services of a run share about its level. The level factory fills it anew for each level.
struct ILevelContext {
  int LevelShowNumber = 0;  // of the level that stands here; progress may be further
  const LocationConfig* Location = nullptr;
  Ref<LevelData> CurrentLevel;                                 // the root of all that stands on the road
  std::vector<std::shared_ptr<StageData>> CurrentLevelStages;  // with the final stop
  enum LevelMode LevelMode = LevelMode::classic;
  bool IsSandbox = false;        // a developer plays: nothing is earned
  bool NeedUnloadLevel = false;  // set when it was won
};

}  // namespace Levels
}  // namespace Game
