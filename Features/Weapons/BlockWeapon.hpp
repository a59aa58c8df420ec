#pragma once
#include "Features/PlayerTower/BlockData.hpp"
#include "Features/Weapons/Weapon.hpp"

namespace Game::inline Weapons {

// A gun on a mount of the train. Effects that it has borrowed go back when it is destroyed.
class BlockWeapon : public Weapon {
 public:
  std::shared_ptr<struct BlockWeaponData> BlockWeaponData;  // the very object that is saved
};

}  // namespace Game::inline Weapons
