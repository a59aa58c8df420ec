#pragma once
#include <memory>
#include <span>

#include "Engine/Scene/Template.hpp"
#include "Features/Stops/Stage/IStageConfig.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Stops {

class StageController;

// All that the route knows about one kind of stage. A new kind is a row in StageKinds.cpp.
struct StageKind {
  using Config = std::shared_ptr<const IStageConfig>;

  StageType type = StageType::none;
  // What the keys of level designs stand for. The key `enemy` has none: see LevelEnemiesConfig.
  std::vector<std::pair<StageKey, Config>> configs;
  // What stands there, with a StopComponent on its root. None where the config or the level decides.
  const Template* station = nullptr;
  std::unique_ptr<StageController> (*controller)() = nullptr;
  float pause = 0;  // seconds before the train drives on
};

std::span<const StageKind> AllStageKinds();
// Nothing for a type or a key without a row.
const StageKind* FindStageKind(StageType type);
StageKind::Config FindStageConfig(StageKey key);

// A new one for each stage, with the container's services. Nothing, and a line in the log, for a kind
// without a class.
std::unique_ptr<StageController> CreateStageController(StageType type, Container& services);

}  // namespace Game::inline Stops
