#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Experience {

// The experience of a run: how it flies from the dead, and its bar.
struct ExperienceInstaller {
  static void Install(Container& container);
};

}  // namespace Game::inline Experience
