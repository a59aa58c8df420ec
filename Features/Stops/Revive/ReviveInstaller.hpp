/*
 * Splits the revive bindings between the program and the game's scene.
 */
#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Stops {

struct ReviveInstaller {
  static void Install(Container& container);
  static void InstallGameScene(Container& container);
};

}  // namespace Game::inline Stops
