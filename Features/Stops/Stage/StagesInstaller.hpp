#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Stops {

// The route, its battles, and what they bring.
struct StagesInstaller {
  static void Install(Container& container);
  static void InstallGameScene(Container& container);
};

}  // namespace Game::inline Stops
