/*
 * Declares the one call that binds the tutorials to a container.
 */
#pragma once

#include "Scripts/Game.hpp"

namespace Game::inline Tutorial {

struct TutorialInstaller {
  static void Install(Container& container);
};

}  // namespace Game::inline Tutorial
