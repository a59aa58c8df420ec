#pragma once
#include "Features/Weapons/Core/WeaponTargetFollow.hpp"

namespace Game::inline Weapons {

// An enemy that strikes the train, or is about to.
struct Threat {
  Healthable* Target;  // the enemy, or the shield that guns may shoot at
  float Distance;      // units to the train's front
  bool IsAtWall;
};

// The most urgent first: who strikes before who comes; among the first the weakest, among the others the
// nearest. Those who shoot from afar are none.
void CollectThreats(const Targets& enemies, float frontX, std::vector<Threat>& threats);

}  // namespace Game::inline Weapons
