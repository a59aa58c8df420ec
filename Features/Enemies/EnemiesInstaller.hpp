#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Enemies {

// Who makes the raiders, and who keeps track of them.
struct EnemiesInstaller {
  static void Install(Container& container);
  static void InstallGameScene(Container& container);
};

}  // namespace Game::inline Enemies
