#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Global {

// All services that live as long as the program. Needs Preferences, Audio and Input.
struct ProjectInstaller {
  static void Install(Container& container);
};

}  // namespace Game::inline Global
