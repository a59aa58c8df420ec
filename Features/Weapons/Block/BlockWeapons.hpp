#pragma once
#include "Features/Weapons/Attack/NormalAoEAttackLogic.hpp"
#include "Features/Weapons/Attack/NormalBulletsAttackLogic.hpp"
#include "Features/Weapons/Block/BlockWeapon.hpp"
#include "Features/Weapons/Block/BlockWeaponKinds.hpp"

namespace Game::inline Weapons {

// A gun that fires bullets: machine gun and plasma gun.
class BulletsBlockWeapon final : public BlockWeapon {
 public:
  explicit BulletsBlockWeapon(const BlockWeaponKind& kind) : _kind(kind) {}
  enum AttackType AttackType() const override { return _kind.AttackType; }
  NormalBulletsAttackLogic& GetNormalAttackLogic() const { return Object().Get<NormalBulletsAttackLogic>(); }

 protected:
  BaseAttackLogic& CreateAttackLogic() override;

 private:
  const BlockWeaponKind& _kind;
};

// A gun that holds a stream: flamethrower and cryo gun.
class AoEWeapon final : public BlockWeapon {
 public:
  explicit AoEWeapon(const BlockWeaponKind& kind) : _kind(kind) {}
  enum AttackType AttackType() const override { return _kind.AttackType; }
  NormalAoEAttackLogic& GetNormalAttackLogic() const { return Object().Get<NormalAoEAttackLogic>(); }

 protected:
  BaseAttackLogic& CreateAttackLogic() override;

 private:
  const BlockWeaponKind& _kind;
};

}  // namespace Game::inline Weapons
