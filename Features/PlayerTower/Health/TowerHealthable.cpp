/*
 * Filters hits before Healthable handles them: a forced kill passes as it is, others may be dodged
 * or weakened by buffs. Without a buff service they pass unchanged.
 */
#include "Features/PlayerTower/Health/TowerHealthable.hpp"

#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Scripts/Extensions/RandomExtensions.hpp"

namespace Game::inline PlayerTower {

void TowerHealthable::TakeDamage(const DamagePtr& hit) {
  if (hit->IsForcedKill) return Healthable::TakeDamage(hit);
  if (Dodges()) return;
  float damage = hit->Damage;
  hit->Damage = WeakenAtLowHealth(damage);
  Healthable::TakeDamage(hit);
  hit->Damage = damage;  // the next victim gets the same record
}

bool TowerHealthable::Dodges() const {
  if (!_buffService) return false;
  // Each buff rolls by itself, so two of 10 percent dodge 19 percent of hits, not 20.
  return std::ranges::any_of(_buffService->ValuesOf(AllTowerBuffType::dodge), RollPercent);
}

float TowerHealthable::WeakenAtLowHealth(float damage) const {
  if (!_buffService) return damage;
  // Cuts multiply: 20 and 50 percent turn 100 damage into 40 when both thresholds lie above the
  // present health.
  for (auto [threshold, cut] : _buffService->PairsOf(AllTowerBuffType::hpThresholdMinusIncomingDmg))
    if (threshold > HealthComponent().HealthNormalized() * 100) damage *= 1 - cut / 100;
  return damage;
}

}  // namespace Game::inline PlayerTower
