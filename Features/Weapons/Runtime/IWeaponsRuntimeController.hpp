#pragma once
#include "Features/Weapons/Core/WeaponTargetFollow.hpp"

namespace Game::inline Weapons {

class BlockWeapon;

// Switches all guns of the train on when a battle begins, and off when it ends.
class IWeaponsRuntimeController {
 public:
  virtual ~IWeaponsRuntimeController() = default;

  virtual void StartAttackFlow() = 0;
  virtual void EndAttackFlow() = 0;
  virtual void UpdateAvailableTargets(const Targets& enemies) = 0;  // once a frame
  virtual void ResetWeaponsAnimationPose() = 0;

  // The train tells who comes and goes.
  virtual void OnWeaponAdded(BlockWeapon& weapon) = 0;
  virtual void OnWeaponRemoved(BlockWeapon& weapon) = 0;

  // A lesson may keep them off, or stop them for a while.
  virtual void TutorialSkipAttack(bool state) = 0;
  virtual void TutorialPauseAttack(bool state) = 0;
};

}  // namespace Game::inline Weapons
