/*
 * Hands the bonuses earned between runs to the train: health and defence percents go to the health
 * service, damage percents to the attack power of its block weapons. Bonuses from leveling and
 * from the hero's skin stay separate entries.
 */
#include "Features/PlayerTower/TowerLeveling/TowerLevelingStatsApplier.hpp"

#include "Features/PlayerTower/Tower.hpp"
#include "Features/Weapons/Block/BlockWeapon.hpp"

namespace Game::inline PlayerTower {

void TowerLevelingStatsApplier::ApplyAllBeforeStart() {
  _towerHealthService->AddHpPercent(_towerGlobalStatsHolder->HealthPercent());
  _towerHealthService->AddHpPercent(_towerGlobalStatsHolder->SkinHealthPercent());
  _towerHealthService->AddDefPercent(_towerGlobalStatsHolder->DefPercent());
  // Weapons of other classes are passed over and get no bonus here.
  for (const Ref<Weapon>& weapon : _towerHolder->Tower->AllWeapons())
    if (auto* gun = dynamic_cast<BlockWeapon*>(weapon.Get())) ApplyForSingleWeapon(*gun);
}

void TowerLevelingStatsApplier::ApplyForSingleWeapon(BlockWeapon& weapon) {
  Stat& power = weapon.Stats.AttackPower;
  power.AddModifier<TowerLevelingPercentModifier>(_towerGlobalStatsHolder->DamagePercent());
  power.AddModifier<HeroSkinPercentModifier>(_towerGlobalStatsHolder->SkinDamagePercent());
}

}  // namespace Game::inline PlayerTower
