#pragma once
#include <map>
#include <memory>

#include "Features/Stops/Stage/IStageConfig.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Levels {

// What the keys of level designs stand for. Battles aren't here: they come from LevelEnemiesConfig.
class LevelDesignsConfig final {
 public:
  using Stage = std::shared_ptr<const IStageConfig>;

  LevelDesignsConfig();  // with the stages of the game

  Stage GetStage(StageKey key) const;  // nothing for a key that has none
  void Add(StageKey key, Stage stage) { _stages.emplace(key, std::move(stage)); }

 private:
  std::map<StageKey, Stage> _stages;
};

}  // namespace Game::inline Levels
