#pragma once
#include "Features/Infrastructure/Damage/DamageData.hpp"
#include "Features/Weapons/Core/OutcomeDamageBonusHolder.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Weapons {

class Weapon;

// Fires a weapon, again and again, while its attack flow runs.
class BaseAttackLogic : public Component {
 public:
  virtual void Initialize(Weapon& weapon) = 0;
  virtual void StartAttackFlow() = 0;
  virtual void EndAttackFlow() = 0;  // harmless when it doesn't run

 protected:
  // A fresh hit with rolls of its own.
  DamagePtr GetDamageData(Weapon& weapon) const;

 private:
  InjectIfBound<OutcomeDamageBonusHolder> _outcomeDamageBonusHolder;
};

}  // namespace Game::inline Weapons
