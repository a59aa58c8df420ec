#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Passengers {

struct PassengersInstaller {
  static void Install(Container& container);           // as long as the program
  static void InstallGameScene(Container& container);  // as long as the game's scene
};

}  // namespace Game::inline Passengers
