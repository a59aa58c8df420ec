#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Backend {

// Sessions, cloud save and reports. None of them does anything until it is called.
struct BackendInstaller {
  static void Install(Container& container);
};

}  // namespace Game::inline Backend
