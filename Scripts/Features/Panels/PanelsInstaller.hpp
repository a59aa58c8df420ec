#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Panels {

// The windows around a run: pause, settings, result, questions and messages.
struct PanelsInstaller {
  static void Install(Container& container);
  static void InstallGameScene(Container& container);
};

}  // namespace Game::inline Panels
