/*
 * Holds the electrogun's shots and its lightning. The shotgun mechanism launches the usual bullet
 * and then a fan of pellets. Balls and booster bullets let the base class deal the hit and then
 * raise the gun's OnBulletHitEnemy, while the bolt deals its damage itself and raises nothing. The
 * chain view draws an arc between two enemies and keeps it stretched as they move.
 */
#include "Features/Weapons/Electrogun/Electrogun.hpp"

#include "Engine/Graphics/ScreenFit.hpp"
#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"
#include "Scripts/Extensions/MathExtensions.hpp"
#include "Scripts/Extensions/RandomExtensions.hpp"
#include "Scripts/Modules/Levels/RoadHeights.hpp"

namespace Game::inline Weapons {
namespace {

constexpr float BallStartScale = 0.6f, BallFinishScale = 1.3f, BallScalingDuration = 0.2f;
// A ball below the first height leaves its marks at the second, and up to BallMarkScatter nearer.
constexpr float ElectroBulletHeightThreshold = -2.2f - RoadsDrop,
                ElectroBulletGroundHitHeight = -2.25f - RoadsDrop;
constexpr float BallMarkScatter = 0.3f;
// The first is the length of the arc's drawing in units, by which Stretch divides.
constexpr float DrawnArcLength = 100 / ScreenFit::PixelsPerUnit, ArcFlipsASecond = 20;

}  // namespace

void ElectrogunBlockWeapon::NotifyBulletHit(Weapon* weapon, Healthable& enemy) {
  // A dynamic_cast of null gives null, so a bullet without a weapon needs no check of its own.
  if (auto* electrogun = dynamic_cast<ElectrogunBlockWeapon*>(weapon)) electrogun->OnBulletHitEnemy(enemy);
}

void ElectrogunShotgunShootingMechanism::Shoot() {
  _data.Launch();
  for (int i = 0; i < _pellets.count; ++i) {
    DamagePtr hit = _data.DamageData();
    // Rounded to whole damage: 30 percent of 47 is 14.1, so 14.
    hit->Damage = float(RoundToInt(hit->Damage * _pellets.damagePercent / 100));
    // Five pellets over 40 degrees turn by -20, -10, 0, 10 and 20. A single one flies straight,
    // which also avoids a division by zero.
    float turn =
        _pellets.count > 1 ? _pellets.spreadAngle * (float(i) / float(_pellets.count - 1) - 0.5f) : 0;
    _data.Launch(_pellets.factory(), {.turn = turn, .hit = hit});
  }
  // Told once for the whole fan, after the last pellet.
  _data.TellFired();
}

// ---- the ball

void ElectroGunBlowBullet::Init(class Weapon* weapon, Vec2 direction, DamagePtr damageData,
                                float speedScale) {
  // Has to be set before the base Init, which takes the pointer away.
  damageData->WeaponLayersType = WeaponLayersType::enemyWithBottomRoads;
  BlowBullet::Init(weapon, direction, std::move(damageData), speedScale);
  // The base Init may leave the ball no longer flying, and then there is nothing to grow.
  if (!IsFlying()) return;
  content->SetLocalScale(BallStartScale);
  TweenScale(*content, BallFinishScale, BallScalingDuration).Ease(Ease::Linear).WhileActive(*content);
}

void ElectroGunBlowBullet::OnBulletDealDamageInRigidbody(Healthable& enemy) {
  BlowBullet::OnBulletDealDamageInRigidbody(enemy);
  ElectrogunBlockWeapon::NotifyBulletHit(Weapon.Get(), enemy);
}

void ElectroGunBlowBullet::OnGroundHit() {
  // A ball that lands 0.1 below the threshold is lifted by 0.05 to the mark's height; one at or
  // above the threshold isn't lifted. The scatter is then taken off, so the mark lies up to 0.3
  // lower.
  float y = Position().y, lift = y < ElectroBulletHeightThreshold ? ElectroBulletGroundHitHeight - y : 0;
  onGroundHitEffectOffset = {0, lift - World::Current().LooksDice().Number(0, BallMarkScatter)};
  PlayLevelEffect(onHitGroundFrontEffect, Position() + onGroundHitEffectOffset);
  BlowBullet::OnGroundHit();
}

int ElectroGunBlowBullet::BulletSortingOrder() const { return OrderInLayerConstants::BulletsOverlayWeapon; }

void ElectrogunBoosterBullet::OnBulletDealDamageInRigidbody(Healthable& enemy) {
  BulletWithBlowEffect::OnBulletDealDamageInRigidbody(enemy);
  ElectrogunBlockWeapon::NotifyBulletHit(Weapon.Get(), enemy);
}

// ---- the bolt

void ElectrogunDischargeBullet::Init(class Weapon* weapon, Vec2 direction, DamagePtr damageData,
                                     float speedScale) {
  damageData->WeaponLayersType = WeaponLayersType::enemyWithBottomRoads;
  onGroundHitEffectOffset = {0, World::Current().LooksDice().Number(-0.1f, 0.25f)};
  // The reach is measured from here, so it is noted before the base Init starts the flight.
  _startPosition = Position();
  PenetrationBullet::Init(weapon, direction, std::move(damageData), speedScale);
}

void ElectrogunDischargeBullet::PhysicsStep() {
  PenetrationBullet::PhysicsStep();
  // The base step may have ended the flight, hence the first test. The reach is checked once a
  // step, so the bolt can pass it by part of a step.
  if (IsFlying() && _maxDistance > 0 && Distance(Position(), _startPosition) >= _maxDistance) Release();
}

void ElectrogunDischargeBullet::OnBulletDealDamageInRigidbody(Healthable& enemy) {
  _passedEnemies.push_back(enemy);
  // One damage object serves all enemies on the way, so the position is written anew for each hit.
  _damageData->DamagePosition = Position();
  enemy.TakeDamage(_damageData);
  PlayHitEnemyEffect(Position());
}

void ElectrogunDischargeBullet::OnGroundHit() {
  PlayLevelEffect(onHitGroundFrontEffect, Position() + onGroundHitEffectOffset);
  PenetrationBullet::OnGroundHit();
}

int ElectrogunDischargeBullet::BulletSortingOrder() const {
  return OrderInLayerConstants::BulletsOverlayWeapon + 3;
}

// ---- lightning

ElectroChainEffectView& ElectroChainEffectView::On(EffectPlayer& effect) {
  // A pooled effect comes back with its view, and a second arc must not be added.
  if (auto* view = effect.Object().Find<ElectroChainEffectView>()) return *view;
  auto& view = effect.Object().Add<ElectroChainEffectView>();
  view._arc = effect.Object().AddChild("arc");
  view._arc->Add<SpriteRenderer>("fx-arc.arc");
  view._endRoot = effect.particleSystem->Object();
  return view;
}

void ElectroChainEffectView::Follow(Healthable* from, Vec2 fromFallback, Healthable* to, Vec2 toFallback) {
  _from = from;
  _to = to;
  _fromPosition = fromFallback;
  _toPosition = toFallback;
  // Stretched at once, so that the arc doesn't show its former place until LateFrame.
  Stretch();
}

void ElectroChainEffectView::Stretch() {
  // Each end is overwritten only while its enemy is active and alive. After that the last position
  // stays, or the fallback if there never was one.
  for (auto [enemy, end] : {std::pair{_from.Get(), &_fromPosition}, {_to.Get(), &_toPosition}})
    if (enemy && enemy->IsActive() && enemy->IsAlive())
      *end = enemy->DamageColliderComponent().DamageableTransform().Position().XY();
  Vec2 way = _toPosition - _fromPosition;
  Object().SetPosition(_fromPosition);
  Object().SetAngle(DegreesOf(way));
  // Upside down it is another arc, so it crackles.
  bool isFlipped = int(World::Current().Clock().GameTime() * ArcFlipsASecond) % 2;
  // At 20 flips a second, game time 0.06 gives 1 and a flipped arc, 0.12 gives 2 and an upright
  // one.
  _arc->SetLocalScale({way.Length() / DrawnArcLength, isFlipped ? -1.0f : 1.0f});
  // The object already points along the way, so the far end lies on its own x axis.
  _endRoot->SetLocalPosition({way.Length(), 0});
}

}  // namespace Game::inline Weapons
