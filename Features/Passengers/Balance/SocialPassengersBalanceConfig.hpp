#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Passengers {

struct SocialPassengersBalanceData {
  int GameLevel = 0;  // from which the row holds
  float K1 = 0, K2 = 0;
};
BOOST_DESCRIBE_STRUCT(SocialPassengersBalanceData, (), (GameLevel, K1, K2))

// How the damage of social passengers keeps up with the game.
struct SocialPassengersBalanceConfig {
  std::vector<SocialPassengersBalanceData> Levels;

  // Below all rows the lowest holds. Nothing when there is none.
  const SocialPassengersBalanceData* GetDataForLevel(int level) const;
};
BOOST_DESCRIBE_STRUCT(SocialPassengersBalanceConfig, (), (Levels))

}  // namespace Game::inline Passengers
