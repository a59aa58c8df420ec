#pragma once
#include "Features/Weapons/Core/WeaponTargetFollow.hpp"

namespace Game::inline Weapons {

// An enemy that strikes the train, or is about to.
struct Threat {
  Healthable* Target;  // the enemy, or the shield that guns may shoot at
  float Distance;      // units to the train's front
  bool IsAtWall;       // it touches the train or strikes
};

// The most urgent first: enemies at the wall by their health, the weakest first, and then those on their way
// by their distance. Enemies that shoot from afar are left out.
void CollectThreats(const Targets& enemies, float frontX, std::vector<Threat>& threats);

}  // namespace Game::inline Weapons
