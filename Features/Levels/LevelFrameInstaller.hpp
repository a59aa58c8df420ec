#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Levels {

// What builds a level, and the camera that follows its train.
struct LevelFrameInstaller {
  static void Install(Container& container);
  static void InstallGameScene(Container& container);
};

}  // namespace Game::inline Levels
