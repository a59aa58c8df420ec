#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Cards {

// The cards of a run: offers, their choice, and what they do.
struct CardsInstaller {
  static void InstallGameScene(Container& container);
};

}  // namespace Game::inline Cards
