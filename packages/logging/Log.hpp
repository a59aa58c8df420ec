#pragma once
#include "packages/logging/LogCategory.hpp"

namespace Packages {

// What the program tells its developers, by category: Log::Shop::Warn("no product {0}", id).
struct Log {
  using App = LogCategory<"App">;
  using Engine = LogCategory<"Engine">;
  using Editor = LogCategory<"Editor">;
  using Rewards = LogCategory<"Rewards">;
  using Gameplay = LogCategory<"Gameplay">;
  using Assets = LogCategory<"Assets">;
  using Ads = LogCategory<"Ads">;
  using Vibration = LogCategory<"Vibration">;
  using Audio = LogCategory<"Audio">;
  using Shop = LogCategory<"Shop">;
  using Network = LogCategory<"Network">;
  using Pool = LogCategory<"Pool">;
  using Analytics = LogCategory<"Analytics">;
  using Tutorial = LogCategory<"Tutorial">;
  using WeaponUpgrade = LogCategory<"WeaponUpgrade">;
  using Config = LogCategory<"Config">;
  using PlayerStuff = LogCategory<"PlayerStuff">;
  using Authorization = LogCategory<"Authorization">;
  using CloudSave = LogCategory<"CloudSave">;
  using CloudLetter = LogCategory<"CloudLetter">;
  using LocalLetter = LogCategory<"LocalLetter">;
  using Progress = LogCategory<"Progress">;
  using Server = LogCategory<"Server">;
  using Migration = LogCategory<"Migration">;
  using Minigame = LogCategory<"Minigame">;
  using ViewSystem = LogCategory<"ViewSystem">;
};

}  // namespace Packages
