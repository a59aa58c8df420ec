/*
 * Steps for tests of stages: one puts a given stage in place of the first one of the current
 * level, one makes a boss config with its groups of enemies, and one finds the controller of the
 * stage that runs now.
 */
#pragma once

#include "Features/Battle/BossStageController.hpp"
#include "Features/EnemiesTowers/EnemyTowerFactory.hpp"
#include "Features/Levels/Sequence/EnemyStageData.hpp"
#include "Features/Stops/Stage/ILevelStagesController.hpp"
#include "Features/Stops/Stage/IStagesFactory.hpp"
#include "Tests/Play/Steps.hpp"

namespace Game {

// In the lobby: lets the route begin with this stage, with all that stands at it.
inline void BeginRouteWith(Player& player, std::shared_ptr<const IStageConfig> config) {
  ILevelContext& level = *InGame<ILevelContext>();
  auto stop = InGame<IStagesFactory>()->CreateStage(*level.CurrentLevel, 0, level.LevelShowNumber, *config);
  // The stage is built over time, and its value can be read only when that is over.
  player.WaitFor("the stage", [&] { return stop.IsOver(); });
  // Config and object are replaced together, so that stage 0 doesn't describe one thing and show
  // another.
  level.CurrentLevelStages[0]->stageConfig = std::move(config);
  level.CurrentLevelStages[0]->stageStopObject = *stop.Core()->value;
}

inline std::shared_ptr<BossStageConfig> BossWithSwarm(std::vector<EnemiesGroup> swarm) {
  auto config = std::make_shared<BossStageConfig>();
  config->EnemySpawnConfig.EnemiesGroups = std::move(swarm);
  return config;
}

template <class Stage>
Stage* RunningStage() {
  // Null when the current stage is run by a controller of another type, or by none.
  return dynamic_cast<Stage*>(InGame<ILevelStagesController>()->CurrentStageController());
}

}  // namespace Game
