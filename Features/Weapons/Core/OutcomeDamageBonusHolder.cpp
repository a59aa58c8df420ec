/*
 * Adds up the bonuses of picked buffs whose health threshold the train is below, and gives 0
 * without buffs or a tower.
 */
#include "Features/Weapons/Core/OutcomeDamageBonusHolder.hpp"

#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/PlayerTower/Health/TowerHealthable.hpp"
#include "Features/PlayerTower/Tower.hpp"

namespace Game::inline Weapons {

float OutcomeDamageBonusHolder::AdditionalPercent() const {
  if (!_buffs || !_towerHolder || !_towerHolder->Tower) return 0;
  const float health = _towerHolder->Tower->TowerHealthable->HealthComponent().HealthNormalized() * 100;
  float sum = 0;
  // At 25 percent health, thresholds 50 and 30 with bonuses 10 and 20 give 30.
  for (auto [threshold, bonus] : _buffs->PairsOf(AllTowerBuffType::hpThresholdPlusOutcomeDmg))
    if (health < threshold) sum += bonus;
  return sum;
}

}  // namespace Game::inline Weapons
