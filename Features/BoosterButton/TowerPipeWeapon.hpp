#pragma once
#include "Features/Weapons/Attack/BaseAttackLogic.hpp"
#include "Features/Weapons/Core/Weapon.hpp"

namespace Game::inline BoosterButton {

// Marks where drones leave the pipe. It is in no slot and never fires by itself.
class TowerPipeWeapon final : public Weapon {
 public:
  enum AttackType AttackType() const override { return AttackType::Rocket; }

 protected:
  BaseAttackLogic& CreateAttackLogic() override { return Object().Add<NoAttack>(); }

 private:
  struct NoAttack final : BaseAttackLogic {
    void Initialize(Weapon&) override {}
    void StartAttackFlow() override {}
    void EndAttackFlow() override {}
  };
};

}  // namespace Game::inline BoosterButton
