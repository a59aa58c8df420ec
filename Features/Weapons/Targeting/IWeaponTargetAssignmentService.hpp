#pragma once
#include "Features/Weapons/Core/WeaponTargetFollow.hpp"

namespace Game::inline Weapons {

// Moves free guns to those enemies that are most dangerous to the train. Guns that follow a tap stay there.
class IWeaponTargetAssignmentService {
 public:
  virtual ~IWeaponTargetAssignmentService() = default;

  virtual void StartAttackFlow() = 0;
  virtual void Tick(const Targets& enemies) = 0;  // each frame, after the guns have got them
};

}  // namespace Game::inline Weapons
