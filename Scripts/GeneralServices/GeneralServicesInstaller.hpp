#pragma once
#include "Scripts/Game.hpp"

namespace Game {

// What every feature uses without thinking: the publisher's SDK, balance tables, texts, settings, currencies,
// analytics, the network and save migrations. Needs Preferences and the save records.
struct GeneralServicesInstaller {
  static void Install(Container& container);
};

}  // namespace Game
