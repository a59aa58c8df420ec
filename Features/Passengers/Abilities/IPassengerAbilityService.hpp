#pragma once
#include "Features/Weapons/Core/WeaponTargetFollow.hpp"

namespace Game::inline Passengers {

// Drives the abilities of all passengers on board.
class IPassengerAbilityService {
 public:
  virtual ~IPassengerAbilityService() = default;

  // With the guns of a battle.
  virtual void StartAttackFlow() = 0;
  virtual void StopAttackFlow() = 0;
  virtual void UpdateTargets(const Targets& enemies) = 0;  // as long as the battle lasts

  virtual void CleanUp() = 0;
};

}  // namespace Game::inline Passengers
