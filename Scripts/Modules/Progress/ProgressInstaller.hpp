#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Progress {

// Save records and their storage. Needs Preferences.
struct ProgressInstaller {
  static void Install(Container& container);
};

}  // namespace Game::inline Progress
