#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Weapons {

class BlockWeapon;

// Lets the train's guns fire while a battle runs.
class IWeaponsRuntimeController {
 public:
  virtual ~IWeaponsRuntimeController() = default;

  // They join a running battle, or leave it.
  virtual void OnWeaponAdded(BlockWeapon& weapon) = 0;
  virtual void OnWeaponRemoved(BlockWeapon& weapon) = 0;
};

}  // namespace Game::inline Weapons
