#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Rewards {

// Money, energy and rewards, and how they fly to their counters.
struct RewardsInstaller {
  static void Install(Container& container);
  static void InstallGameScene(Container& container);
};

}  // namespace Game::inline Rewards
