/*
 * Finds the enemies at the train's front or close to it and ranks them by urgency. Each candidate
 * must be a living, moving enemy without a bullet of its own, have a part that can be hit, and
 * stand within the threat zone.
 */
#include "Features/Weapons/Targeting/ThreatDetector.hpp"

#include "Features/Enemies/AimHealthable.hpp"
#include "Features/Enemies/Attack/EnemyAttacker.hpp"
#include "Features/Enemies/Configs/EnemyConfig.hpp"
#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"

namespace Game::inline Weapons {
namespace {

constexpr float ThreatZone = 1.5f, WallContact = 0.05f;  // units

// An auto-targeted shield comes before its owner, even an invulnerable one. Null means that there
// is nothing to shoot at.
Healthable* GetVulnerablePart(BaseEnemy& enemy) {
  if (AimHealthable* shield = enemy.AimHealthable.Get(); shield && shield->IsAutoTarget()) return shield;
  return WeaponTargetFollow::IsInvulnerable(enemy) ? nullptr : &enemy;
}

bool IsMoreUrgent(const Threat& a, const Threat& b) {
  if (a.IsAtWall != b.IsAtWall) return a.IsAtWall;
  // This is the health of the part to be shot, so a shielded enemy ranks by its shield.
  if (a.IsAtWall)
    return a.Target->HealthComponent().Health().Value() < b.Target->HealthComponent().Health().Value();
  return a.Distance < b.Distance;
}

}  // namespace

void CollectThreats(const Targets& enemies, float frontX, std::vector<Threat>& threats) {
  threats.clear();
  for (const Ref<Healthable>& one : enemies) {
    auto* enemy = dynamic_cast<MovableEnemy*>(one.Get());
    if (!enemy || !enemy->IsAlive() || (enemy->enemyConfig && !enemy->enemyConfig->Shot.Bullet.empty()))
      continue;
    const Ref<Collider>& collider = enemy->DamageColliderComponent().DamageCollider;
    Healthable* part = collider ? GetVulnerablePart(*enemy) : nullptr;
    if (!part) continue;
    // An enemy that reaches past the front counts as distance 0, not as a negative one.
    float distance = std::max(collider->WorldBounds().min.x - frontX, 0.0f);
    if (distance > ThreatZone) continue;
    threats.push_back({part, distance, distance <= WallContact || enemy->EnemyAttacker().InAttackNow()});
  }
  // Equal threats keep their order from the enemies list.
  std::stable_sort(threats.begin(), threats.end(), IsMoreUrgent);
}

}  // namespace Game::inline Weapons
