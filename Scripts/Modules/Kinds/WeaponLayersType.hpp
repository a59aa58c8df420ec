#pragma once

namespace Game::inline Kinds {

// Whom a hit may touch, and which roads stop it.
enum class WeaponLayersType {
  onlyEnemy = 0,
  enemyWithRoads = 1,
  enemyWithBottomRoads = 2,
  playerWithRoads = 3,
  playerOnly = 4,
};

}  // namespace Game::inline Kinds
