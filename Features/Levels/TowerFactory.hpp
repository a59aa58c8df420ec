#pragma once
#include "Features/PlayerTower/Tower.hpp"

namespace Game::inline Levels {

class LevelData;

class TowerFactory final {
 public:
  // A train without blocks on the lower road.
  Tower& CreateTower(LevelData& level);
};

}  // namespace Game::inline Levels
