#include "Features/Infrastructure/Damage/ContactFilterSource.hpp"

#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"

namespace Game::inline Infrastructure {
namespace {

LayerMask operator|(LayerMask a, LayerMask b) { return LayerMask(a.Bits() | b.Bits()); }

}  // namespace

LayerMask ContactFilterSource::EnemyBase() {
  return {"enemyOnLowerRoad", "enemyOnMiddleRoad", "enemyOnUpperRoad", "EnemyTower",
          "enemyRoadElite",   "enemyOnFlyRoad",    "enemyHighlighted", "enemyNonCollidable"};
}

LayerMask ContactFilterSource::Roads() { return {"lowerRoad", "middleRoad", "upperRoad"}; }

ContactFilterSource::ContactFilterSource(WeaponLayersType type) {
  bool player = type == WeaponLayersType::playerWithRoads || type == WeaponLayersType::playerOnly;
  Tag = player ? "Player" : "Enemy";
  Layers = player ? LayerMask{"PlayerTower"} : EnemyBase();
  switch (type) {
    case WeaponLayersType::onlyEnemy:
    case WeaponLayersType::playerOnly:
      break;
    case WeaponLayersType::enemyWithRoads:
    case WeaponLayersType::playerWithRoads:
      Layers = Layers | Roads();
      break;
    default:
      Layers = Layers | LayerMask{"lowerRoad"};
      break;
  }
}

bool IsGround(const Collider& collider) {
  return LayerMask{"lowerRoad", "middleRoad"}.Has(collider.Object().Layer());
}

Healthable* FindVictim(const Collider& collider, const VictimRule& rule) {
  if (!rule.tag.empty() && collider.Object().Tag != rule.tag) return nullptr;
  Healthable* victim = collider.Object().FindInParents<Healthable>();
  if (!victim || victim->DamageColliderComponent().DamageCollider != &collider) return nullptr;
  return rule.livingOnly && !victim->IsAlive() ? nullptr : victim;
}

}  // namespace Game::inline Infrastructure
