#pragma once

#include "Scripts/Game.hpp"

namespace Game::inline Shop {

// The shop with its offers and daily pack, the exchange, and the daily rewards.
struct ShopInstaller {
  static void Install(Container& container);
  static void InstallGameScene(Container& container);
};

}  // namespace Game::inline Shop
