#pragma once
#include "Scripts/Game.hpp"
#include "Scripts/Modules/Kinds/StageType.hpp"

namespace Game::inline Levels {

struct LevelStages {
  int Id = 0;  // of the design
  std::vector<StageKey> Stages;
};
BOOST_DESCRIBE_STRUCT(LevelStages, (), (Id, Stages))

// The route of each design, without its final stop.
struct LevelStagesConfig {
  std::vector<LevelStages> Stages;
};
BOOST_DESCRIBE_STRUCT(LevelStagesConfig, (), (Stages))

}  // namespace Game::inline Levels
