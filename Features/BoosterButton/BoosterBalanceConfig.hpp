#pragma once
#include "Scripts/Game.hpp"
#include "Scripts/Modules/Kinds/BoosterType.hpp"

namespace Game::inline BoosterButton {

struct BoosterBalanceData {
  BoosterType boosterType = BoosterType::none;
  float value = 0;            // the main number: damage, mostly
  std::vector<float> values;  // what else the booster needs, in an order of its own
  float cooldown = 0;         // seconds
  bool unlockedByDefault = false;
};
BOOST_DESCRIBE_STRUCT(BoosterBalanceData, (), (boosterType, value, values, cooldown, unlockedByDefault))

struct BoosterBalanceConfig {
  std::vector<BoosterBalanceData> boosters;  // the first row of a type counts

  // Those that everybody owns, each once.
  std::vector<BoosterType> GetDefaultBoosters() const;
};
BOOST_DESCRIBE_STRUCT(BoosterBalanceConfig, (), (boosters))

}  // namespace Game::inline BoosterButton
