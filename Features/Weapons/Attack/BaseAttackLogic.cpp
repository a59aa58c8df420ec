/*
 * Makes a weapon's hit through DamageDataCreator, adding the outcome bonus, or 0 percent when no
 * holder is bound.
 */
#include "Features/Weapons/Attack/BaseAttackLogic.hpp"

#include "Features/Weapons/Attack/DamageDataCreator.hpp"

namespace Game::inline Weapons {

DamagePtr BaseAttackLogic::GetDamageData(Weapon& weapon) const {
  return DamageDataCreator::Create(
      &weapon, _outcomeDamageBonusHolder ? _outcomeDamageBonusHolder->AdditionalPercent() : 0);
}

}  // namespace Game::inline Weapons
