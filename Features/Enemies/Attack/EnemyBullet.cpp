/*
 * Flies a pooled shot and shows what it leaves behind. Init launches the bullet, and each physics
 * step looks for the train or the road in its box; a contact leads through HitTrain or HitRoad to
 * OnHit, which takes an effect from the pool, places it, starts its timed return and releases the
 * bullet. A blow bullet goes the same way, but leaves the damage to a circle around the place of
 * impact.
 */
#include "Features/Enemies/Attack/EnemyBullet.hpp"

#include "Engine/Graphics/Picture.hpp"
#include "Engine/Graphics/Trail.hpp"
#include "Engine/Physics/Physics.hpp"
#include "Engine/World/Waits.hpp"
#include "Engine/World/World.hpp"
#include "Features/Enemies/Attack/EnemyBulletsPoolService.hpp"
#include "Features/Infrastructure/Damage/ContactFilterSource.hpp"
#include "Features/Infrastructure/Layers/GameLayers.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"
#include "Scripts/Extensions/IndexGenerator.hpp"
#include "Scripts/Extensions/MathExtensions.hpp"
#include "Scripts/Modules/Levels/RoadHeights.hpp"

namespace Game::inline Enemies {
namespace {

constexpr float WagonWall = 1.45f;  // units from the train's middle; its box for hits reaches further

void SetParticleSprite(const std::vector<Ref<ParticleSystem>>& systems, const Picture& sprite) {
  for (const Ref<ParticleSystem>& system : systems) system->Settings.pictures = {sprite.name};
}

}  // namespace

void EffectSpriteSetter::SetSpriteForMainParticle(const Picture& sprite) {
  SetParticleSprite(_mainEffectParticles, sprite);
}

void EffectSpriteSetter::SetSpriteForAdditiveParticle(const Picture& sprite) {
  SetParticleSprite(_additiveEffectParticles, sprite);
}

void EffectParentSetter::SetParent(SceneObject& parent) {
  for (const Ref<ParticleSystem>& system : _effectParticles) system->Space = parent;
}

void ReturnToPoolComponent::StartReturnToPool() {
  // A wait left from an earlier use would release the effect too soon.
  StopRoutines();
  OnStarted();
  StartRoutine(ReleaseLater(), "The hit of an enemy's shot");
}

Task<> ReturnToPoolComponent::ReleaseLater() {
  co_await Seconds(_timeToDestroy);
  TryToRelease();
}

void ReturnToPoolComponent::SubscribeOnReturn(Healthable& healthable) {
  _linkedHealthable = healthable.OnDied.Connect([this] { TryToRelease(); });
}

// Without this, the later death of that body would release an effect that may by then be in use
// elsewhere.
void ReturnToPoolComponent::OnRelease() { _linkedHealthable.Disconnect(); }

void EnemyShotBlow::Init(const DamagePtr& hit, float radius) {
  Object().DestroyAfter(_timeToDestroy);
  // A blow without power still stands for its time, since its end is already arranged above.
  if (hit->Damage <= 0) return;
  std::vector<Collider*> found;
  World::Current().Physics().Overlap(Shape::Circle(Object().Position().XY(), radius),
                                     GameLayers({"PlayerTower"}), found);
  ForEachVictim(found, {.tag = "Player"}, [&](Healthable& victim) { victim.TakeDamage(hit); });
}

// ---- the flight

void EnemyBullet::Created() {
  _rigidbody2D = &Object().Get<Body>();
  // Kept so that OnRelease can undo the picture of a skin before another shooter gets this bullet.
  _usualSprite = _bulletSprite->Picture();
}

void EnemyBullet::Init(BulletSetup setup) {
  _bulletSetup = std::move(setup);
  // A new record for each flight, as the next shooter may have another power.
  _damageData = std::make_shared<DamageData>(_bulletSetup.attackPower, DamageType::DirectHit);
  Object().Get<SortingGroup>().SetOrder(_bulletSetup.sortingOrder + 1);
  PointAlong(_bulletSetup.dir);
  attackAreaComponent->Init();
  _rigidbody2D->SetGravityScale(_bulletSetup.gravityScale);
  // The direction should have length 1, or the bullet won't fly at the given speed.
  _rigidbody2D->SetVelocity(_bulletSetup.dir * _bulletSetup.speed);
  for (const Ref<ParticleSystem>& drops : _mouthDropsParticles) drops->Play();
  StartRoutine(ReleaseAfterLifeTime(), "The flight of an enemy's shot");
}

void EnemyBullet::SetSpriteForMouthDrops(const Picture& sprite) {
  SetParticleSprite(_mouthDropsParticles, sprite);
}

void EnemyBullet::OnRelease() { _bulletSprite->SetPicture(_usualSprite); }

Task<> EnemyBullet::ReleaseAfterLifeTime() {
  // A shot that meets nothing still finds its way back to the pool.
  co_await Seconds(_lifeTime);
  TryToRelease();
}

// At angle 0 the up axis stands at 90 degrees, hence the subtraction. A shot to the left has a way
// of 180 degrees and gets the angle 90.
void EnemyBullet::PointAlong(Vec2 way) { Object().SetAngle(DegreesOf(way) - 90); }

void EnemyBullet::PhysicsStep() {
  // A straight shot keeps the angle from Init; an arc has to follow its changing velocity.
  if (_bulletSetup.gravityScale > 0) PointAlong(_rigidbody2D->Velocity());
  _place = Object().Position().XY();
  Bounds area = attackAreaComponent->GetArea();
  World::Current().Physics().Overlap(Shape::Box(area.Center(), area.Size()),
                                     GameLayers({"PlayerTower", "middleRoad"}), _contactResults);
  for (const Collider* contact : _contactResults) {
    // Ends the check at the first victim, so that a box touching several colliders of the train
    // doesn't hurt it once for each.
    if (Healthable* train = FindVictim(*contact)) return HitTrain(*train);
    if (GameLayers({"middleRoad"}).Has(contact->Object().Layer())) HitRoad();
  }
}

void EnemyBullet::HitTrain(Healthable& train) {
  _damageData->DamagePosition = _place;
  train.TakeDamage(_damageData);
  if (_bulletSetup.heroHitSound != SoundType::None) _audioService->PlaySound(_bulletSetup.heroHitSound);
  // A body that this very shot has killed is not passed on: its OnDied is over and could no longer
  // release an effect that sticks in it.
  OnHit(HitSurfaceType::Tower, train.IsAlive() ? &train : nullptr);
}

void EnemyBullet::OnHit(HitSurfaceType surface, Healthable* healthable) {
  bool isGround = surface == HitSurfaceType::Ground;
  const std::string& name = isGround ? _bulletSetup.onRoadHitEffectName : _bulletSetup.onHeroHitEffectName;
  ReturnToPoolComponent* effect =
      name.empty() ? nullptr : _bulletSetup.EnemyBulletsPoolService->GetBulletEffect(GenerateIndex(name));
  // With no effect name, or no pool for it, the flight just ends.
  if (!effect) return TryToRelease();

  SceneObject& object = effect->Object();
  // On the road the effect is put at the road's height, however deep the bullet has sunk in its
  // last step.
  Vec2 place = isGround ? Vec2{_place.x, MiddleRoadHeight} : _place;
  int order = isGround ? OrderInLayerConstants::EnemyEffectsOnRoad : OrderInLayerConstants::TowerEffect;
  if (_isEffectHasParent && healthable) {
    // Pulls the effect back to the visible wall. With the train at x = 10, a hit at 11.8 is shown
    // at 11.45, while one at 11.2 stays.
    place.x = std::min(place.x, healthable->Object().Position().x + WagonWall);
    order = OrderInLayerConstants::EnemyEffectsOnHeroFix;
    object.Get<EffectParentSetter>().SetParent(healthable->Object());
    object.SetParent(&healthable->Object());
    effect->SubscribeOnReturn(*healthable);
  } else {
    object.SetParent(_bulletSetup.root.Get());
  }
  object.SetPosition(place);
  // The effect is drawn as flying left, where the bullet's angle is 90, so 90 is taken off. A
  // bullet at 110 degrees gives an effect at 20.
  object.SetAngle(_isEffectHasBulletRotation ? Object().Angle() - 90 : 0);
  object.Get<SortingGroup>().SetOrder(order);
  const EffectSprites& sprites =
      isGround ? _bulletSetup.onRoadHitEffectSprites : _bulletSetup.onHeroHitEffectSprites;
  if (sprites.main) object.Get<EffectSpriteSetter>().SetSpriteForMainParticle(*sprites.main);
  if (sprites.additional) object.Get<EffectSpriteSetter>().SetSpriteForAdditiveParticle(*sprites.additional);
  // Comes after placing and dressing the effect, because its listeners start the particles at
  // once.
  effect->StartReturnToPool();
  TryToRelease();
}

void EnemyBlowBullet::HitTrain(Healthable&) {
  SpawnBlow();
  // No body is passed, so the effect of a blow never sticks.
  OnHit(HitSurfaceType::Tower, nullptr);
}

void EnemyBlowBullet::HitRoad() {
  SpawnBlow();
  EnemyBullet::HitRoad();
}

void EnemyBlowBullet::SpawnBlow() {
  if (!_enemyBlow) return;
  auto& blow = Instantiate<EnemyShotBlow>(*_enemyBlow, {.Parent = _bulletSetup.root.Get()});
  blow.Object().SetPosition(_place);
  // Place and record must be ready before the blow's Init, which measures its circle from the
  // object and deals the damage immediately.
  _damageData->DamagePosition = _place;
  blow.Init(_damageData, _blowRadius);
}

}  // namespace Game::inline Enemies
