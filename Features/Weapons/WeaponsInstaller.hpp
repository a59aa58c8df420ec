#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Weapons {

// Guns and what they fire, aiming by tap, and what falls from those whom they kill.
struct WeaponsInstaller {
  static void Install(Container& container);
  static void InstallGameScene(Container& container);
};

}  // namespace Game::inline Weapons
