#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Levels {

// What builds a level and takes it down, and the camera that follows its train.
struct LevelsInstaller {
  static void Install(Container& container);
  static void InstallGameScene(Container& container);
};

}  // namespace Game::inline Levels
