#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline MirvexExtensions {

// The SDK's own screens and its promotion. As shipped, none of them shows.
struct MirvexInstaller {
  static void Install(Container& container);
};

}  // namespace Game::inline MirvexExtensions
