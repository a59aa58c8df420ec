#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Buffs {

// The buffs of a run, the chips of its guns and how far these have evolved.
struct BuffsInstaller {
  static void Install(Container& container);
  static void InstallGameScene(Container& container);
};

}  // namespace Game::inline Buffs
