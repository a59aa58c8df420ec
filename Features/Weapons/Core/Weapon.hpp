#pragma once
#include "Features/Weapons/Core/WeaponBuffs.hpp"
#include "Features/Weapons/Core/WeaponTargetFollow.hpp"
#include "Features/Weapons/Views/WeaponView.hpp"
#include "Scripts/Modules/Kinds/AttackType.hpp"

namespace Game::inline Weapons {

class BaseAttackLogic;

enum class AttackLogicType { Deactivated = 0, Normal = 1 };

// Every gun on the train's side: those in its slots and those in the hands of passengers. It is either at
// rest or attacks; then its logic fires and its view turns to the target.
class Weapon : public Component {
 public:
  virtual enum AttackType AttackType() const = 0;

  // ---- set by the factory, in this order; then Prepare
  WeaponStats Stats;
  Ref<WeaponView> View;
  std::unique_ptr<WeaponBuffs> Buffs;
  Ref<SceneObject> TowerTransform;  // the train

  struct AimAttackToken AimAttackToken;
  std::unique_ptr<WeaponTargetFollow> TargetFollow;

  // Makes the parts that hang on stats and view, and the attack logic.
  void Prepare();

  AttackLogicType CurrentAttackLogicType() const { return _attackType; }
  virtual void SwitchAttackLogic(AttackLogicType type);
  // Once a frame while there is a battle.
  void UpdateAvailableTargets(const Targets& enemies);
  void ApplyBuffTo(Healthable& enemy) { Buffs->ApplyBuffToEnemy(&enemy); }
  // About what it takes from a target in a second, its pauses included.
  virtual float EstimateDps() const;

  Event<> OnBulletSpawn;  // a shot has left: the view kicks back

 protected:
  void EveryFrame() override;

  // Adds the logic that fires this weapon to its object.
  virtual BaseAttackLogic& CreateAttackLogic() = 0;
  virtual bool TurnsFast() const { return false; }

 private:
  Ref<BaseAttackLogic> _attack;
  AttackLogicType _attackType = AttackLogicType::Deactivated;
};

}  // namespace Game::inline Weapons
