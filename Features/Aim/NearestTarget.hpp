#pragma once
#include "Features/Bosses/BaseBoss.hpp"
#include "Features/Enemies/Mobs/BaseEnemy.hpp"
#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"
#include "Features/Weapons/Core/WeaponTargetFollow.hpp"

namespace Game::inline Aim {

// The target of a tap among the enemies within reach of it: an open shield comes before an enemy with a drop,
// and that before any other. Of alike ones the nearest. Nothing when none is within reach.
BaseEnemy* GetNearestTarget(Vec2 tap, const Targets& enemies);

// The first boss and his weak point that waits for a tap, wherever the tap is. Both or neither.
std::pair<BaseBoss*, AimHealthable*> GetNearestBossWithAim(Vec2 tap, const Targets& enemies);

// The nearest enemy within reach of the tap that already has the aim mark, or nothing.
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
