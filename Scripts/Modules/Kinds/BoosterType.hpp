#pragma once

namespace Game::inline Kinds {

// What the player can set off in battle. Saves and tables hold the names and numbers.
enum class BoosterType {
  none = 0,
  ghost = 2,
  heal = 3,
  drones = 6,
  crystals = 7,
  plasmaRain = 8,
};

}  // namespace Game::inline Kinds
