#pragma once
#include "Features/Weapons/Attack/NormalAoEAttackLogic.hpp"
#include "Features/Weapons/Attack/NormalBulletsAttackLogic.hpp"
#include "Features/Weapons/Block/BlockWeapon.hpp"

namespace Game::inline Weapons {

// A gun that fires the bullets of its kind.
class BulletsBlockWeapon : public BlockWeaponWith<NormalBulletsAttackLogic> {
 public:
  using BlockWeaponWith::BlockWeaponWith;
  int HitsOfShot() const override { return GetNormalAttackLogic().ShootingMechanism().BulletsCountToShoot(); }

 protected:
  BaseAttackLogic& CreateAttackLogic() override;
};

// A gun that holds a stream: flamethrower and cryo gun.
class AoEWeapon final : public BlockWeaponWith<NormalAoEAttackLogic> {
 public:
  using BlockWeaponWith::BlockWeaponWith;

 protected:
  BaseAttackLogic& CreateAttackLogic() override;
};

}  // namespace Game::inline Weapons
