#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Battle {

// What all battles of a run share: aiming by tap, loot, fuel, damage numbers and the drawing order.
struct BattleInstaller {
  static void InstallGameScene(Container& container);
};

}  // namespace Game::inline Battle
