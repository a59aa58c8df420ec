/*
 * Joins a weapon's buffs, target choice and attack logic, and switches them on and off together.
 * Prepare has to run first, since the switching uses the logic and the follower without a check.
 */
#include "Features/Weapons/Core/Weapon.hpp"

#include "Features/Weapons/Attack/BaseAttackLogic.hpp"

namespace Game::inline Weapons {

void Weapon::Prepare() {
  if (!Buffs) Buffs = std::make_unique<WeaponBuffs>(*this, Object().Services());
  auto& rotation = View->rotationRootPoint().Add<SmoothRotation>();
  rotation.AlwaysFast = TurnsFast();
  TargetFollow = std::make_unique<WeaponTargetFollow>(rotation);
  _attack = CreateAttackLogic();
  // Comes last, because a logic may already use the buffs, view and follower here.
  _attack->Initialize(*this);
}

void Weapon::EveryFrame() {
  if (Buffs) Buffs->Update();
}

void Weapon::SwitchAttackLogic(AttackLogicType type) {
  if (type == _attackType) return;
  _attackType = type;
  _attack->EndAttackFlow();
  if (type == AttackLogicType::Normal) return _attack->StartAttackFlow();
  // The type is already changed, so this empties the list and drops the target before the gun
  // turns back.
  UpdateAvailableTargets({});
  TargetFollow->DisposeAndReset();
}

void Weapon::UpdateAvailableTargets(const Targets& enemies) {
  TargetFollow->AllEnemies = enemies;
  TargetFollow->FollowTarget(_attackType == AttackLogicType::Normal, AimAttackToken);
}

float Weapon::EstimateDps() const {
  float power = Stats.AttackPower.Value(), reload = std::max(Stats.ReloadTime.Value(), 0.0f);
  if (float attack = Stats.AttackTime.Value(); attack > 0) {
    float rate = Stats.AttacksPerSecond.Value();
    // 2 s of firing at 5 hits of 10, then 3 s of pause: 100 / 5 = 20.
    return attack * power * (rate > 0 ? rate : 1) / (reload + attack);
  }
  float shots = power * std::max(Stats.FireCounts.Value(), 1.0f);
  return reload > 0 ? shots / reload : shots;
}

}  // namespace Game::inline Weapons
