#pragma once
#include "Scripts/Game.hpp"
#include "Scripts/Modules/Kinds/PassengerType.hpp"

namespace Game::inline Passengers {

// What a passenger's level in the player's collection brings him.
struct PassengerUpgradeState {
  int LevelIndex = 0;
  float StatPercent = 0;
  float CooldownPercent = 0;  // negative makes it shorter

  bool operator==(const PassengerUpgradeState&) const = default;
};

enum class PassengerUpgradeStatValueFormat {
  Number = 0,
  Percent = 1,
  Seconds = 2,
};

// One row of the comparison of two levels.
struct PassengerUpgradeStatViewData {
  PassengerUpgradeStatType StatType = PassengerUpgradeStatType::DamagePercent;
  std::string Label;
  float CurrentValue = 0;
  float NextValue = 0;
  PassengerUpgradeStatValueFormat ValueFormat = PassengerUpgradeStatValueFormat::Number;

  bool operator==(const PassengerUpgradeStatViewData&) const = default;
};

}  // namespace Game::inline Passengers
