/*
 * Makes hits from a weapon's stats or from a plain power. Without a weapon the hit does no damage.
 * ApplyHeroCrit is a separate step that changes a finished hit.
 */
#include "Features/Weapons/Attack/DamageDataCreator.hpp"

#include "Scripts/Extensions/MathExtensions.hpp"
#include "Scripts/Extensions/RandomExtensions.hpp"

namespace Game::inline Weapons {

DamagePtr DamageDataCreator::Create(Weapon* weapon, float outcomeBonusPercent) {
  if (!weapon) return std::make_shared<DamageData>(0.0f, DamageType::DirectHit);
  // Cleared before the branch below, so foes that make their own hits get no bonus either.
  if (weapon->Stats.IsEnemy) outcomeBonusPercent = 0;
  if (auto* maker = dynamic_cast<IMakesHits*>(weapon)) return maker->MakeHit(outcomeBonusPercent);
  return Create(PlusPercent(weapon->Stats.AttackPower.Value(), outcomeBonusPercent), {}, false);
}

DamagePtr DamageDataCreator::Create(float attackPower, Vec3 position, bool isBooster) {
  auto hit = std::make_shared<DamageData>(attackPower, DamageType::DirectHit);
  hit->DamagePosition = position;
  hit->IsBoosterDamage = isBooster;
  return hit;
}

void DamageDataCreator::ApplyHeroCrit(WeaponStats& stats, DamageData& hit) {
  ++stats.ShotCount;
  // With 5, shots 5 and 10 are critical without a roll, and the others still roll. Values below 1
  // switch this off and keep the remainder from dividing by zero.
  bool guaranteed = stats.GuaranteedCritEveryN >= 1 && stats.ShotCount % stats.GuaranteedCritEveryN == 0;
  if (!guaranteed && !RollPercent(stats.CritChance.Value())) return;
  hit.Damage *= stats.CritDamageScale.Value();
  hit.IsCritical = true;
}

}  // namespace Game::inline Weapons
