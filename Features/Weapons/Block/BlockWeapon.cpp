/*
 * Ties a gun to its saved data and works out the damage of each hit from the gun's present stats.
 */
#include "Features/Weapons/Block/BlockWeapon.hpp"

#include "Scripts/Extensions/MathExtensions.hpp"
#include "Scripts/Extensions/RandomExtensions.hpp"

namespace Game::inline Weapons {

void BlockWeapon::InitBlockWeapon(std::shared_ptr<struct BlockWeaponData> data) {
  BlockWeaponData = std::move(data);
  WeaponEffectsComponent = Object().Add<BlockWeaponEffectsComponent>();
}

DamagePtr BlockWeapon::MakeHit(float outcomeBonusPercent) {
  auto hit = std::make_shared<BlockWeaponDamageData>(BlockWeaponData->BlockWeaponType);
  hit->BlockWeaponData = BlockWeaponData;
  // Power 10 with a bonus of 24 percent is 12.4 and rounds to 12; a critical scale of 1.5 makes it
  // 18, and an aim bonus of 50 percent then 27.
  hit->Damage = float(RoundToInt(PlusPercent(Stats.AttackPower.Value(), outcomeBonusPercent)));
  hit->IsCritical = RollPercent(Stats.CritChance.Value());
  if (hit->IsCritical) hit->Damage *= Stats.CritDamageScale.Value();
  if (Stats.IsEnemy) hit->WeaponLayersType = WeaponLayersType::playerWithRoads;
  if (AimAttackToken.aimTarget && AimAttackToken.AimDmgPercent > 0)
    hit->Damage = PlusPercent(hit->Damage, AimAttackToken.AimDmgPercent);
  return hit;
}

}  // namespace Game::inline Weapons
