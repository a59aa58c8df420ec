#pragma once
#include "Engine/Physics/Physics.hpp"
#include "Features/Infrastructure/Damage/Healthable.hpp"

namespace Game::inline Infrastructure {

// What a hit may touch: layers for the query, and the tag of those whom it hurts.
struct ContactFilterSource {
  explicit ContactFilterSource(WeaponLayersType type);

  std::string_view Tag;
  LayerMask Layers;

  static LayerMask EnemyBase();
  static LayerMask Roads();
};

// Bullets stop at the lower and the middle road, never at the upper one.
bool IsGround(const Collider& collider);

// Which colliders may take a hit. A target counts only through its own damage collider, so once.
struct VictimRule {
  std::string_view tag;  // none: any
  bool livingOnly = false;
};
// The owner of this damage collider, or nothing.
Healthable* FindVictim(const Collider& collider, const VictimRule& rule = {});

// Calls for each victim, in the order of the colliders. Earlier calls may destroy later victims.
template <class Call>
void ForEachVictim(const std::vector<Collider*>& colliders, const VictimRule& rule, Call call) {
  std::vector<Ref<Healthable>> victims;
  for (const Collider* collider : colliders)
    if (Healthable* victim = FindVictim(*collider, rule)) victims.push_back(victim);
  for (const Ref<Healthable>& victim : victims)
    if (victim && (!rule.livingOnly || victim->IsAlive())) call(*victim);
}

}  // namespace Game::inline Infrastructure
