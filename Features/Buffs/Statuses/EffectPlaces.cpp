/*
 * Finds where an effect belongs on an enemy: the area it should cover and the object it should
 * hang on. Both answers fall back step by step, so an enemy without special parts still gets one.
 */
#include "Features/Buffs/Statuses/EffectPlaces.hpp"

#include "Features/Enemies/EnemyBuffEffectArea.hpp"
#include "Features/Enemies/Looks/ElephantSpecialState.hpp"
#include "Features/Enemies/Mobs/BaseEnemy.hpp"
#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"
#include "Features/Infrastructure/Sorting/SortingGroupComponent.hpp"

namespace Game::inline Buffs {

Bounds GetEffectArea(const Healthable& enemy) {
  const EnemyBuffEffectArea* area = nullptr;
  // A BaseEnemy names its area itself; the search through the body is for the others.
  if (auto* known = dynamic_cast<const BaseEnemy*>(&enemy)) area = known->EnemyBuffEffectArea.Get();
  SceneObject& body = enemy.DamageColliderComponent().DamageableTransform();
  if (!area) area = body.Find<EnemyBuffEffectArea>();
  if (area) {
    // Only the position is added, not scale or angle: a corner at (-1, 0) on an object at (5, 2)
    // lands at (4, 2).
    Vec2 place = area->Object().Position().XY();
    return {area->BuffEffectArea.min + place, area->BuffEffectArea.max + place};
  }
  const Ref<Collider>& collider = enemy.DamageColliderComponent().DamageCollider;
  return collider ? collider->WorldBounds() : Bounds::Around(body.Position().XY(), {1, 1});
}

SceneObject& GetBodyObject(const Healthable& enemy) {
  auto* sorting = enemy.Object().FindBelow<SortingGroupComponent>(Search::WithInactive);
  if (!sorting || !sorting->SortingGroup) return enemy.Object();
  // The legs count only while the main group is switched off, the front ones before the back ones.
  if (auto* large =
          sorting->SortingGroup->IsEnabled() ? nullptr : enemy.Object().FindBelow<ElephantSpecialState>())
    if (Ref legs = large->FrontSortingGroup ? large->FrontSortingGroup : large->BackSortingGroup)
      return legs->Object();
  return sorting->SortingGroup->Object();
}

}  // namespace Game::inline Buffs
