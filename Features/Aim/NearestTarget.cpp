/*
 * Picks what a tap means from the list of targets. Each search walks the list once and skips
 * whatever is no living enemy. Distances run from the tap to the damageable transform, not to the
 * object's origin. The boss search takes no account of the tap's place.
 */
#include "Features/Aim/NearestTarget.hpp"

#include "Features/Enemies/AimHealthable.hpp"
#include "Features/Enemies/AimOnEnemy.hpp"
#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"

namespace Game::inline Aim {
namespace {

constexpr float TapRadius = 1, AimedTapRadius = 1.5f;  // units

// A lower rank wins: 0 for a shield, 1 for an enemy with a drop, 2 for the rest.
int RankOf(const BaseEnemy& enemy) {
  if (dynamic_cast<const AimHealthable*>(&enemy)) return 0;
  return enemy.DropType != EnemyDropType::none ? 1 : 2;
}

}  // namespace

BaseEnemy* GetNearestTarget(Vec2 tap, const Targets& enemies) {
  BaseEnemy* best = nullptr;
  std::pair<int, float> bestKey;
  for (const Ref<Healthable>& target : enemies) {
    auto* enemy = dynamic_cast<BaseEnemy*>(target.Get());
    if (!enemy || !enemy->IsAlive()) continue;
    // An open shield stands in for its owner, so both distance and rank are the shield's, and the
    // owner can't be chosen while it is open.
    if (AimHealthable* shield = enemy->AimHealthable.Get(); shield && shield->IsShown()) enemy = shield;
    float distance = Distance(tap, enemy->DamageColliderComponent().DamageableTransform().Position().XY());
    if (distance > TapRadius) continue;
    std::pair key(RankOf(*enemy), distance);
    // Pairs compare by rank first: a shield 0.9 away, (0, 0.9), beats a carrier 0.2 away, (1,
    // 0.2). On a full tie the earlier one stays.
    if (best && key >= bestKey) continue;
    best = enemy;
    bestKey = key;
  }
  return best;
}

std::pair<BaseBoss*, AimHealthable*> GetNearestBossWithAim(Vec2, const Targets& enemies) {
  BaseBoss* boss = FindBoss(enemies);
  // A dead boss, or one without an active point, gives two nulls.
  AimHealthable* point = boss && boss->IsAlive() ? boss->ActiveAim() : nullptr;
  return {point ? boss : nullptr, point};
}

BaseEnemy* GetNearestTargetWithAim(Vec2 tap, const Targets& enemies) {
  BaseEnemy* best = nullptr;
  float bestDistance = 0;
  for (const Ref<Healthable>& target : enemies) {
    auto* enemy = dynamic_cast<BaseEnemy*>(target.Get());
    if (!enemy || !enemy->IsAlive() || !enemy->AimOnEnemy || !enemy->AimOnEnemy->IsActive()) continue;
    float distance = Distance(tap, enemy->DamageColliderComponent().DamageableTransform().Position().XY());
    // The reach is wider than for a first tap: a marked enemy 1.2 away is found here but not by
    // GetNearestTarget.
    if (distance > AimedTapRadius || (best && distance >= bestDistance)) continue;
    best = enemy;
    bestDistance = distance;
  }
  return best;
}

}  // namespace Game::inline Aim
