#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Sounds {

// All that is heard. Needs Audio, Assets, the settings and the time scale.
struct SoundSystemInstaller {
  static void Install(Container& container);
};

}  // namespace Game::inline Sounds
