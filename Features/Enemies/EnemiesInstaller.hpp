/*
 * Declares two static entry points that fill a container passed by reference.
 */
#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Enemies {

struct EnemiesInstaller {
  static void Install(Container& container);
  static void InstallGameScene(Container& container);
};

}  // namespace Game::inline Enemies
