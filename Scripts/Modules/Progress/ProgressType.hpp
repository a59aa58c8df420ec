#pragma once

namespace Game::inline Progress {

// The save records. Each is stored under its name.
enum class ProgressType {
  None = 0,
  Shop = 1,
  Battle = 2,
  Currency = 5,
  Buffs = 6,
  Blocks = 7,
  Tutorial = 8,
  Common = 9,
  Tower = 10,
  PassengerUpgrade = 11,
  PlayerStuff = 12,
};

}  // namespace Game::inline Progress
