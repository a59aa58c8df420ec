/*
 * Adds up the attack power of all weapons, then applies the bonus: a sum of 200 with 100 percent
 * becomes 400.
 */
#include "Features/LevelHud/TotalAttackPower.hpp"

#include "Features/Weapons/Core/Weapon.hpp"

namespace Game::inline LevelHud {

float TotalAttackPower(const Tower& tower, const OutcomeDamageBonusHolder& bonus) {
  float sum = 0;
  for (const Ref<Weapon>& weapon : tower.AllWeapons()) sum += weapon->Stats.AttackPower.Value();
  return sum * (1 + bonus.AdditionalPercent() / 100);
}

}  // namespace Game::inline LevelHud
