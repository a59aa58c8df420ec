/*
 * Numbers that tune energy; a field must also stand in the describe macro, or reflection over the
 * struct misses it.
 */
#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Energy {

struct EnergyConfig {
  int EnergyForStart = 0;
  int MaxEnergyDefault = 0;
  int TimeToRegenerate = 0;  // seconds for each point
  int StartEnergyAmount = 0;
};
BOOST_DESCRIBE_STRUCT(EnergyConfig, (),
                      (EnergyForStart, MaxEnergyDefault, TimeToRegenerate, StartEnergyAmount))

}  // namespace Game::inline Energy
