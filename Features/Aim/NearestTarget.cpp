#include "Features/Aim/NearestTarget.hpp"

#include "Features/Enemies/AimHealthable.hpp"
#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"

namespace Game::inline Aim {
namespace {

constexpr float TapRadius = 1;  // units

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
    if (AimHealthable* shield = enemy->AimHealthable.Get(); shield && shield->IsShown()) enemy = shield;
    float distance = Distance(tap, enemy->DamageColliderComponent().DamageableTransform().Position().XY());
    if (distance > TapRadius) continue;
    std::pair key(RankOf(*enemy), distance);
    if (best && key >= bestKey) continue;
    best = enemy;
    bestKey = key;
  }
  return best;
}

std::pair<BaseBoss*, AimHealthable*> GetNearestBossWithAim(Vec2, const Targets& enemies) {
  BaseBoss* boss = FindBoss(enemies);
  AimHealthable* point = boss && boss->IsAlive() ? boss->ActiveAim() : nullptr;
  return {point ? boss : nullptr, point};
}

}  // namespace Game::inline Aim
