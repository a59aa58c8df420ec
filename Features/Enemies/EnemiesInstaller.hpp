#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Enemies {

// Who makes the raiders.
struct EnemiesInstaller {
  static void InstallGameScene(Container& container);
};

}  // namespace Game::inline Enemies
