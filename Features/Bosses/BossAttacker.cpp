/*
 * Lands a boss's close blow on the wagons and runs his aimed shot with its warning marker. Each of
 * the two attacks makes one DamageData in its Init and uses that same object for each hit, so Init
 * must come first. The shot is split into steps that the caller puts in order: Retarget gives the
 * object to move, ShowMarker warns, AimBulletPoint turns the muzzle to that object and Fire shoots
 * along the angle set last. LateFrame eases the marker and the arm towards the same object.
 */
#include "Features/Bosses/BossAttacker.hpp"

#include "Engine/Physics/Physics.hpp"
#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/World/World.hpp"
#include "Features/Enemies/Attack/Shooters.hpp"
#include "Features/Infrastructure/Damage/ContactFilterSource.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/Infrastructure/Layers/GameLayers.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Scripts/Extensions/MathExtensions.hpp"
#include "packages/logging/Log.hpp"

namespace Game::inline Bosses {
namespace {

constexpr float WagonsFront = 1.7f;  // units from the train's middle
constexpr float ArmSpeed = 200;      // degrees a second
constexpr float MarkerSize = 0.95f, MarkerPulse = 0.1f;

}  // namespace

void BossAttacker::Init(float closeAttack, float distantAttack) {
  CloseAttackPower = closeAttack;
  DistantAttackPower = distantAttack;
  _damageData = std::make_shared<DamageData>(closeAttack, DamageType::DirectHit);
  SetAreaOpen(false);
}

void BossAttacker::Attack() {
  if (!attackArea->IsEnabled()) return;
  std::vector<Collider*> contacts;
  World::Current().Physics().Overlap(*attackArea, GameLayers({"PlayerTower"}), contacts);
  // The contacts are collected by now, so closing the area loses none of them. It closes after a
  // miss too: a blow is spent by its first check, whatever it met.
  SetAreaOpen(false);
  ForEachVictim(contacts, {}, [&](Healthable& victim) {
    victim.TakeDamage(_damageData);
    Log::Gameplay::Debug("[BossDamage] close hit {0} for {1:F1} (hp left {2:F0})", victim.Object().Name,
                         _damageData->Damage, victim.HealthComponent().Health().Value());
    if (effectComponent) effectComponent->Attack(victim);
  });
}

// Gives null when no callback was set, so the caller has to check the result.
MovableEnemy* BossAttacker::SpawnEnemiesManually(int enemyLevelIndex, Vec3 spawnPos) const {
  return ManuallySpawnEnemyCallback ? ManuallySpawnEnemyCallback(enemyLevelIndex, spawnPos, -1) : nullptr;
}

// The place is mixed: x comes from the train, y from the boss. With the train at x = -4 the sparks
// appear at -2.3.
void BossBlowEffectComponent::Attack(Healthable& train) {
  _effectsService->PlayAt(EffectName::BossBlow,
                          {train.Object().Position().x + WagonsFront, Object().Position().y + height},
                          OrderInLayerConstants::EnemiesEffectsLayer);
}

// ---- shots

void BossDistanceShotAttackComponent::Init(float distantAttack) {
  auto hit = std::make_shared<DamageData>(distantAttack, DamageType::DirectHit);
  hit->WeaponLayersType = WeaponLayersType::playerOnly;
  _bulletsMechanism = Object().Add<BulletsMechanismComponent>();
  // The callback holds its own share of the damage, which therefore lives as long as the mechanism
  // may ask for it.
  _bulletsMechanism->Init(nullptr, *_bulletPoint, [this, hit] {
    Log::Gameplay::Debug("[BossDamage] distant shot from {0} for {1:F1}", Object().Name, hit->Damage);
    return hit;
  });
  _bulletsMechanism->SetBullets(_bulletType);
}

SceneObject& BossDistanceShotAttackComponent::Retarget() {
  // A tween left from an earlier attack would go on pulling the target away from where the new one
  // puts it.
  KillTweens(*_bulletsTarget);
  return *_bulletsTarget;
}

void BossDistanceShotAttackComponent::AimBulletPoint() {
  Vec2 way = (_bulletsTarget->Position() - _bulletPoint->Position()).XY();
  // Closer than 0.01 units there is no usable direction, so the muzzle keeps its last angle.
  if (way.LengthSquared() >= 0.0001f) _bulletPoint->SetAngle(DegreesOf(way));
}

// The mechanism's component stays disabled, or it would fire on by itself.
void BossDistanceShotAttackComponent::Fire() {
  _bulletsMechanism->ShootingMechanism().StartAttackFlow();
  _flash->Play();
}

void BossDistanceShotAttackComponent::ShowMarker(bool state) {
  // Only the first showing puts the target on the tower; later ones start where the last attack
  // left it. The exchange runs only when state is true, so hiding the marker does not use up that
  // first time.
  if (state && !std::exchange(_hasAimed, true))
    _bulletsTarget->SetPosition(_towerHolder->Tower->TowerTarget->Position());
  _isMarkerShown = state;
}

void BossDistanceShotAttackComponent::LateFrame() {
  const Clock& clock = World::Current().Clock();
  // A full fade takes 0.12 seconds: a frame of 1/60 second changes alpha by about 0.14.
  float shown = MoveTowards(_marker->Alpha(), _isMarkerShown ? 1 : 0, clock.FrameSeconds() / 0.12f);
  _marker->SetAlpha(shown);
  _marker->SetEnabled(shown > 0);
  Vec2 target = _bulletsTarget->Position().XY();
  if (shown > 0 && _towerHolder->Tower) {
    // Three waves a second. The time is cut to one second while still a double, which keeps it
    // exact in a long game, and 6 Pi ends on a whole wave, so the cut makes no jump.
    float pulse = MarkerPulse * std::sin(float(std::fmod(clock.GameTime(), 1.0)) * 6 * Pi);
    // The marker shrinks onto its place as it fades in: about 1.9 at the start, then 0.95 with
    // 0.095 of pulse either way.
    _marker->Object().SetLocalScale(MarkerSize * (2 - shown + pulse));
    _marker->Object().SetPosition({std::max(target.x, _towerHolder->Tower->Object().Position().x), target.y});
  }
  if (!_arm) return;
  // Read before PointArmAt, which turns the arm to its goal at once. The goal is then read back
  // and approached from the old angle, about 3.3 degrees in a frame of 1/60 second. Without the
  // marker the goal is 0, which leaves the arm to its clips.
  float before = _arm->LocalAngle();
  if (_isMarkerShown) PointArmAt(*_arm, *_bulletPoint->Parent(), target);
  _arm->SetLocalAngle(
      MoveTowards(before, _isMarkerShown ? _arm->LocalAngle() : 0, ArmSpeed * clock.FrameSeconds()));
}

}  // namespace Game::inline Bosses
