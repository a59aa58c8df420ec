#pragma once
#include "Features/PlayerTower/BlockData.hpp"

namespace Game::inline Weapons {

class BlockWeapon;

// Mounts guns on the train.
class IBlockWeaponService {
 public:
  virtual ~IBlockWeaponService() = default;

  // Puts a saved gun back on its mount. One that the catalogue doesn't have is skipped with a warning.
  virtual BlockWeapon* CreateExistingBlockWeapon(std::shared_ptr<BlockWeaponData> weapon) = 0;
};

}  // namespace Game::inline Weapons
