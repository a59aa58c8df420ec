/*
 * Lets a bullet go on from its victim to the nearest enemy it hasn't hit yet. The gun's hit comes
 * first, then each ricochet uses up one of the count given by SetRicochet. A far target turns the
 * bullet and the flight goes on; a near one is hit on the spot and the search repeats. With no
 * target or count left, the bullet is released.
 */
#include "Engine/World/World.hpp"
#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"
#include "Features/Weapons/Bullets/RigidbodyBullet.hpp"
#include "Scripts/Extensions/MathExtensions.hpp"

namespace Game::inline Weapons {
namespace {

constexpr float SpeedAfterFirstHit = 1.5f;
constexpr float InstantHitDistance = 0.7f;  // units: nearer targets are hit at once

}  // namespace

void RicochetBullet::SetRicochet(int count, float damage) {
  _remainingRicochets = std::max(count, 0);
  _ricochetDamage = damage;
}

void RicochetBullet::OnRelease() {
  RigidbodyBullet::OnRelease();
  // A pooled bullet starts without ricochets, so SetRicochet is needed for each flight.
  SetRicochet(0, 0);
  _hitEnemies.clear();
}

bool RicochetBullet::CanHitEnemy(const Healthable& enemy) const {
  // Replaces the base rule, so a tapped target doesn't hold this bullet back from others.
  return IsFlying() && enemy.IsActive() && enemy.IsAlive() && !Contains(_hitEnemies, enemy);
}

void RicochetBullet::OnBulletDealDamageInRigidbody(Healthable& enemy) {
  // Has to be read before Hit adds to the list. A speed of 30 becomes 45 at the first turn and
  // stays there.
  float speedFactor = _hitEnemies.empty() ? SpeedAfterFirstHit : 1;
  Hit(enemy, Position());
  while (_remainingRicochets > 0 && _ricochetDamage > 0) {
    Collider* next = FindNearestTarget();
    if (!next) break;
    --_remainingRicochets;
    Vec2 center = next->WorldBounds().Center();
    if (Distance(center, Position()) >= InstantHitDistance) return TurnTo(center - Position(), speedFactor);
    Hit(*FindVictim(*next), center);
  }
  Release();
}

// The first hit is the bullet's own, later ones are plain.
void RicochetBullet::Hit(Healthable& enemy, Vec2 position) {
  DamagePtr hit = _damageData;
  if (!_hitEnemies.empty()) {
    hit = std::make_shared<DamageData>(_ricochetDamage, DamageType::DirectHit);
    hit->WeaponLayersType = _damageData->WeaponLayersType;
    hit->ArmorPenetrationPercent = _damageData->ArmorPenetrationPercent;
  }
  _hitEnemies.push_back(enemy);
  PassHitTo(enemy, hit, position);
  PlayHitEnemyEffect(position);
}

Collider* RicochetBullet::FindNearestTarget() {
  World::Current().Physics().Overlap(Shape::Circle(Position(), SearchRadius), Filter().Layers,
                                     _searchResults);
  Collider* nearest = nullptr;
  float least = 1e30f;
  for (Collider* collider : _searchResults) {
    Healthable* victim = FindVictim(*collider, {.tag = Filter().Tag});
    if (!victim || !CanHitEnemy(*victim)) continue;
    // Squared distances are enough to compare.
    float distance = (collider->WorldBounds().Center() - Position()).LengthSquared();
    if (distance < least) least = distance, nearest = collider;
  }
  return nearest;
}

void RicochetBullet::TurnTo(Vec2 way, float speedFactor) {
  float now = GetBody().Velocity().Length() * speedFactor;
  Object().SetAngle(DegreesOf(way));
  GetBody().SetVelocity(way.Normalized() * now);
  // Each leg gets a full lifetime.
  StartLifetime();
}

}  // namespace Game::inline Weapons
