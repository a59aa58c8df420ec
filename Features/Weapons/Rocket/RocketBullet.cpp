/*
 * Carries a rocket from launch to blast. Init resets what is left of the last flight, then
 * StartStrategy picks the flight that moves it. Each physics step turns the rocket, sweeps its
 * nose for roads and enemies, and on a hit or at the end of the flight goes on to the blast, which
 * deals the damage and releases the bullet. Sweep and blast share one contact buffer.
 */
#include "Features/Weapons/Rocket/RocketBullet.hpp"

#include "Engine/World/World.hpp"
#include "Scripts/Modules/Levels/RoadHeights.hpp"

namespace Game::inline Weapons {
namespace {

constexpr float RocketNoseRadius = 0.2f;  // units
constexpr float LowestRocketEffect = -2.85f - RoadsDrop;

}  // namespace

void RocketBullet::Init(class Weapon* weapon, Vec2, DamagePtr damageData, float) {
  // Callbacks given before Init are lost, so callers set them after it. The radius is copied here,
  // and later changes to the gun don't alter this blast; without a gun it is 0.
  BeginFlight(weapon, std::move(damageData));
  DirectHitEnemy = nullptr;
  _onComplete = nullptr;
  _onEnemyHit = nullptr;
  _radius = weapon ? weapon->Stats.Radius.Value() : 0;
  // The first sweep starts here. The caller must place the rocket before Init, or the sweep would
  // stretch from its former position.
  _checkedPosition = Position();
}

void RocketBullet::StartStrategy(RocketFlightStrategy strategy, std::function<Vec2()> target) {
  _currentStrategy = RocketBulletStrategyResolver::Resolve(
      strategy, {.RocketTransform = Object(),
                 .TowerTransform = Weapon ? Weapon->TowerTransform : nullptr,
                 .Target = std::move(target),
                 .WeaponTransform = Weapon ? Weapon->View->attackSourcePoint : nullptr,
                 .OnAscentEnded = [this] { EndAscent(); }});
  _currentStrategy->StartMove();
}

void RocketBullet::OnFlightEnded() {
  // The member is emptied before Stop runs, so a later physics step finds no flight and returns at
  // once.
  if (auto flight = std::move(_currentStrategy)) flight->Stop();
}

void RocketBullet::PhysicsStep() {
  if (!_currentStrategy) return;
  _currentStrategy->Update();
  if (CheckHit()) Blow();
}

// The result is the shared buffer itself, which the next call overwrites.
const std::vector<Collider*>& RocketBullet::Find(const Shape& area) {
  ContactFilterSource filter(WeaponLayersType::enemyWithBottomRoads);
  World::Current().Physics().Overlap(area, filter.Layers, _contactResults);
  return _contactResults;
}

bool RocketBullet::CheckHit() {
  // A flight that ends in the air still explodes, with the enemy effect and no direct hit.
  if (_currentStrategy->IsCompleted()) return PlayHitEffect(false), true;
  // The nose is swept along the way since the last step, or it could jump a road.
  Shape swept = Shape::Edge(std::exchange(_checkedPosition, Position()), Position());
  swept.radius = RocketNoseRadius;
  for (const Collider* contact : Find(swept)) {
    if (IsGround(*contact)) {
      PlayHitEffect(true);
      // It ends just clear of the road, so that its fragments get away.
      float clear = contact->WorldBounds().max.y + RocketNoseRadius * 1.1f;
      // With a road top at -3, the rocket ends no lower than -3 + 0.22 = -2.78.
      Object().MoveTo({Position().x, std::max(Position().y, clear)});
      return true;
    }
    Healthable* enemy = FindVictim(*contact, {.tag = "Enemy"});
    const Healthable* aimed = Weapon ? Weapon->AimAttackToken.aimTarget.Get() : nullptr;
    // While the gun aims at an enemy, the rocket passes through all others; the blast can still
    // hurt them.
    if (!enemy || !CanHitEnemy(*enemy) || (aimed && aimed != enemy)) continue;
    DirectHitEnemy = enemy;
    return PlayHitEffect(false), true;
  }
  return false;
}

void RocketBullet::PlayHitEffect(bool isGround) const {
  Vec2 place{Position().x, std::max(Position().y, LowestRocketEffect)};
  PlayLevelEffect(isGround ? onHitGroundEffect : onHitEnemyEffect, place);
  if (isGround) PlayRoadEffect(groundHitHole, place);
}

void RocketBullet::Blow() {
  ForEachVictim(Find(Shape::Circle(Position(), _radius)), {.tag = "Enemy"}, [this](Healthable& enemy) {
    if (!CanDamageEnemyInBlow(enemy)) return;
    if (_onEnemyHit)
      _onEnemyHit(enemy);
    else
      OnBulletDealDamageInRigidbody(enemy);
  });
  // This comes before Release, so the callback can still read the position and DirectHitEnemy.
  if (_onComplete && IsFlying()) _onComplete(*this);
  Release();
}

// Damage first, then buffs.
void RocketBullet::OnBulletDealDamageInRigidbody(Healthable& enemy) {
  _damageData->DamagePosition = Position();
  enemy.TakeDamage(_damageData);
  if (Weapon) Weapon->ApplyBuffTo(enemy);
}

}  // namespace Game::inline Weapons
