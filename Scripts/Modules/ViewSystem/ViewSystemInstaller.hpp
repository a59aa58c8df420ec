#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline ViewSystem {

// Views, their layers and the registry of open windows.
struct ViewSystemInstaller {
  static void Install(Container& container);
};

}  // namespace Game::inline ViewSystem
