#pragma once
#include "Features/Enemies/EnemySpawnConfig.hpp"
#include "Scripts/Game.hpp"
#include "Scripts/Modules/Kinds/StageType.hpp"

namespace Game::inline Levels {

struct LevelEnemyStage {
  int Stage = 0;  // its place on the route, from 1; all stages count
  BarricadeType Barricade = BarricadeType::None;
  std::vector<EnemiesGroup> Groups;
};
BOOST_DESCRIBE_STRUCT(LevelEnemyStage, (), (Stage, Barricade, Groups))

struct LevelEnemies {
  int Id = 0;  // of the design
  std::vector<LevelEnemyStage> Stages;
};
BOOST_DESCRIBE_STRUCT(LevelEnemies, (), (Id, Stages))

// The raiders in the battles of each design.
struct LevelEnemiesConfig {
  std::vector<LevelEnemies> Levels;
};
BOOST_DESCRIBE_STRUCT(LevelEnemiesConfig, (), (Levels))

}  // namespace Game::inline Levels
