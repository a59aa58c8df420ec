#pragma once

#include "Scripts/Game.hpp"

namespace Game::inline BoosterButton {

// Boosters, their cards and the reactor. All of it lives as long as the program.
struct BoostersInstaller {
  static void Install(Container& container);
};

}  // namespace Game::inline BoosterButton
