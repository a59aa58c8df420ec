/*
 * Turns a layer choice into a query mask and a victim tag, and turns the colliders that such a
 * query finds back into targets. ForEachVictim in the header runs FindVictim on each collider. The
 * mask limits what physics returns, while the rule's tag and the target's own damage collider
 * decide who is hurt.
 */
#include "Features/Infrastructure/Damage/ContactFilterSource.hpp"

#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"
#include "Features/Infrastructure/Layers/GameLayers.hpp"

namespace Game::inline Infrastructure {
namespace {

LayerMask operator|(LayerMask a, LayerMask b) { return LayerMask(a.Bits() | b.Bits()); }

}  // namespace

LayerMask ContactFilterSource::EnemyBase() {
  return GameLayers({"enemyOnLowerRoad", "enemyOnMiddleRoad", "enemyOnUpperRoad", "EnemyTower",
                     "enemyRoadElite", "enemyOnFlyRoad", "enemyHighlighted", "enemyNonCollidable"});
}

LayerMask ContactFilterSource::Roads() { return GameLayers({"lowerRoad", "middleRoad", "upperRoad"}); }

ContactFilterSource::ContactFilterSource(WeaponLayersType type) {
  bool player = type == WeaponLayersType::playerWithRoads || type == WeaponLayersType::playerOnly;
  Tag = player ? "Player" : "Enemy";
  Layers = player ? GameLayers({"PlayerTower"}) : EnemyBase();
  switch (type) {
    case WeaponLayersType::onlyEnemy:
    case WeaponLayersType::playerOnly:
      break;
    case WeaponLayersType::enemyWithRoads:
    case WeaponLayersType::playerWithRoads:
      Layers = Layers | Roads();
      break;
    // Only the two player types set `player`, so a type that lands here has the enemy layers, plus
    // the lower road alone.
    default:
      Layers = Layers | GameLayers({"lowerRoad"});
      break;
  }
}

bool IsGround(const Collider& collider) {
  return GameLayers({"lowerRoad", "middleRoad"}).Has(collider.Object().Layer());
}

Healthable* FindVictim(const Collider& collider, const VictimRule& rule) {
  if (!rule.tag.empty() && collider.Object().Tag != rule.tag) return nullptr;
  // The Healthable may sit above the collider in the tree, but the tag is read from the collider's
  // own object, because DamageColliderComponent::SetTag writes it there.
  Healthable* victim = collider.Object().FindInParents<Healthable>();
  if (!victim || victim->DamageColliderComponent().DamageCollider != &collider) return nullptr;
  return rule.livingOnly && !victim->IsAlive() ? nullptr : victim;
}

}  // namespace Game::inline Infrastructure
