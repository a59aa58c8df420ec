#pragma once
#include "Scripts/Game.hpp"

namespace Game {

// What every feature does things to the running game with: ticks, speed, camera, scenes, assets, effects and
// sounds. Needs Audio, the settings and the views; App, to pause when the window loses the focus.
struct WorldServicesInstaller {
  static void Install(Container& container);
};

}  // namespace Game
