#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Migrations {

// Needs the save records, balance tables and currencies.
struct MigrationInstaller {
  static void Install(Container& container);
};

}  // namespace Game::inline Migrations
