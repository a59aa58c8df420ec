#pragma once
#include "Scripts/Game.hpp"
#include "Scripts/Modules/Kinds/BoosterType.hpp"

namespace Game::inline BoosterButton {

struct BoosterBalanceData {
  BoosterType boosterType = BoosterType::none;
  float value = 0;            // the main number: damage, mostly
  std::vector<float> values;  // its further numbers, as in the records below
  float cooldown = 0;         // seconds
  bool unlockedByDefault = false;
};
BOOST_DESCRIBE_STRUCT(BoosterBalanceData, (), (boosterType, value, values, cooldown, unlockedByDefault))

// Damage is in health points before all multipliers, times are seconds, and a percent is one of full health.
struct CrystalsBoosterParams {
  static constexpr size_t ValuesCount = 4;
  float Damage = 0, TickInterval = 0, TickDamagePercent = 0, FreezeDuration = 0;
  bool IsValid() const { return TickInterval > 0; }
};

struct PlasmaRainBoosterParams {
  static constexpr size_t ValuesCount = 3;
  float Damage = 0, TickInterval = 0, TickDamagePercent = 0;
  bool IsValid() const { return TickInterval > 0 && TickDamagePercent >= 0; }
};

struct DronesBoosterParams {
  static constexpr size_t ValuesCount = 3;
  float Damage = 0, ExplodeRadius = 0;
  int Count = 0;
  bool IsValid() const { return ExplodeRadius > 0 && Count > 0; }
};

struct BoosterBalanceConfig {
  std::vector<BoosterBalanceData> boosters;  // the first row of a type counts

  // Without a row there is nothing, and all numbers are 0.
  const BoosterBalanceData* FindData(BoosterType type) const;
  bool IsConfigured(BoosterType type) const { return FindData(type); }
  bool HasConfiguredBoosters() const;
  float GetValue(BoosterType type) const;
  float GetCooldown(BoosterType type) const;
  // Nothing unless the row has at least so many.
  const std::vector<float>* TryGetValues(BoosterType type, size_t requiredCount) const;

  // What a row with too few values lacks is 0, which isn't valid.
  CrystalsBoosterParams GetCrystalsParams() const;
  PlasmaRainBoosterParams GetPlasmaRainParams() const;
  DronesBoosterParams GetDronesParams() const;

  // Those that everybody owns, each once.
  std::vector<BoosterType> GetDefaultBoosters() const;
};
BOOST_DESCRIBE_STRUCT(BoosterBalanceConfig, (), (boosters))

}  // namespace Game::inline BoosterButton
