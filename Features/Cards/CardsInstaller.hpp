#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Cards {

// The cards of a run: offers, their choice, and what they do; and what raiders carry.
struct CardsInstaller {
  static void Install(Container& container);
  static void InstallGameScene(Container& container);
};

}  // namespace Game::inline Cards
