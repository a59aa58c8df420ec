#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Weapons {

// Guns and what they fire.
struct WeaponsInstaller {
  static void Install(Container& container);
  static void InstallGameScene(Container& container);
};

}  // namespace Game::inline Weapons
