/*
 * Declares the two steps that bind the pages' services to a container.
 */
#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Pages {

struct PagesInstaller {
  static void Install(Container& container);
  static void InstallGameScene(Container& container);
};

}  // namespace Game::inline Pages
