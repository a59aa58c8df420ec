#pragma once
#include "Features/Bosses/BaseBoss.hpp"
#include "Features/Enemies/Mobs/BaseEnemy.hpp"
#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"
#include "Features/Weapons/Core/WeaponTargetFollow.hpp"

namespace Game::inline Aim {

// Whom a tap means: near it, an open shield before one who carries something, and him before all others.
// Nothing when nobody is near.
BaseEnemy* GetNearestTarget(Vec2 tap, const Targets& enemies);

// The first boss and his weak point that waits for a tap, wherever the tap is. Both or neither.
std::pair<BaseBoss*, AimHealthable*> GetNearestBossWithAim(Vec2 tap, const Targets& enemies);

// The nearest of those near the tap at whom the player aims already, or nothing.
BaseEnemy* GetNearestTargetWithAim(Vec2 tap, const Targets& enemies);

// The target nearest the hero and how far it is, measured to a random point of each.
template <class T>
std::pair<T*, float> GetNearestTarget(const SceneObject& hero, const std::vector<Ref<T>>& targets) {
  std::pair<T*, float> nearest{nullptr, std::numeric_limits<float>::max()};
  for (const Ref<T>& target : targets) {
    if (!target) continue;
    float distance = Distance(hero.Position().XY(), target->DamageColliderComponent().GetRandomDamagePoint());
    if (distance < nearest.second) nearest = {target.Get(), distance};
  }
  return nearest;
}

}  // namespace Game::inline Aim
