#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline PlayerTower {

// The train, its blocks and the looks of its hero.
struct TowerInstaller {
  static void Install(Container& container);
  static void InstallGameScene(Container& container);
};

}  // namespace Game::inline PlayerTower
