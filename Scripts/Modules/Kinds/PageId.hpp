#pragma once

namespace Game::inline Kinds {

// The pages of the main menu.
enum class PageId {
  Inventory = 0,
  Passengers = 1,
  Battle = 2,
  Events = 5,
  Store = 6,
  TowerUpgrade = 7,
  None = 100,
};

}  // namespace Game::inline Kinds
