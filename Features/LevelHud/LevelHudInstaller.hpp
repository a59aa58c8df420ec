#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline LevelHud {

struct LevelHudInstaller {
  static void Install(Container& container);  // for the whole program
  static void InstallGameScene(Container& container);
};

}  // namespace Game::inline LevelHud
