#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline PlayerWeapon {

// The hero's guns: their table, what the player owns, and what he gets.
struct PlayerWeaponInstaller {
  static void Install(Container& container);
};

}  // namespace Game::inline PlayerWeapon
