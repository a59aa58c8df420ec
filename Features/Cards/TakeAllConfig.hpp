#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Cards {

// When all cards of an offer can be had at once. Levels count from 1; without a table it is never.
struct TakeAllConfig {
  int openLevelShowNumber = 0;                           // from this level of the game on
  int expFirstTimeLevel = 0;                             // from this level of the run on
  int cooldownExpLevelMin = 0, cooldownExpLevelMax = 0;  // then after so many further ones

  bool operator==(const TakeAllConfig&) const = default;
};
BOOST_DESCRIBE_STRUCT(TakeAllConfig, (),
                      (openLevelShowNumber, expFirstTimeLevel, cooldownExpLevelMin, cooldownExpLevelMax))

}  // namespace Game::inline Cards
