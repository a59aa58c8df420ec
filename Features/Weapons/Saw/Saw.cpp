/*
 * Fires saw blades in bursts and drives each blade as it falls, bounces off the road and is used
 * up. The burst mechanism fires one blade at once and pays out the others from Update by a timer.
 * Each blade asks its weapon at Init whether it pierces, and Init also resets the counters and
 * random factors that the bounces then use.
 */
#include "Features/Weapons/Saw/Saw.hpp"

#include "Scripts/Extensions/RandomExtensions.hpp"

namespace Game::inline Weapons {
namespace {

constexpr float PostRicochetSpeedMultiplier = 0.8f, PostRicochetGravityScale = 2.1f;
// Units a second after a bounce, before the multiplier.
constexpr float MinRicochetVerticalVelocity = 7, MaxRicochetVerticalVelocity = 15;
constexpr float MinRicochetHorizontalVelocity = 4;
constexpr int MaxRicochetCount = 4;    // the blade is spent at this contact
constexpr float BladeSpinSpeed = 900;  // degrees a second
constexpr Vec2 BladeMarkOffset{0, -0.33f};

}  // namespace

void SawBlockWeapon::SwitchAttackLogic(AttackLogicType type) {
  BulletsBlockWeapon::SwitchAttackLogic(type);
  View->SetAttack(type != AttackLogicType::Deactivated);
}

// ---- bursts

void SawBurstShootingMechanism::StartAttackFlow() {
  _attackEnded = false;
  BulletShootingMechanism::StartAttackFlow();
}

// The end of the attack stops the base update, and so new bursts, but blades still owed keep
// coming. With two extra saws they follow about 0.15 and 0.3 seconds after the first. The timer
// restarts from zero, so one call releases at most one extra blade.
void SawBurstShootingMechanism::Update(float seconds) {
  if (!_attackEnded) BulletShootingMechanism::Update(seconds);
  if (_pendingExtraSaws == 0 || (_extraTimer += seconds) < ExtraSawDelay) return;
  --_pendingExtraSaws;
  _extraTimer = 0;
  // Names the base's Shoot on purpose: the override would refill _pendingExtraSaws, and the burst
  // would never run out.
  BulletShootingMechanism::Shoot();
}

void SawBurstShootingMechanism::Shoot() {
  _pendingExtraSaws = _extraSawsCount;
  _extraTimer = 0;
  BulletShootingMechanism::Shoot();
}

// ---- the blade

void SawBullet::Init(class Weapon* weapon, Vec2 direction, DamagePtr damageData, float speedScale) {
  auto* saw = dynamic_cast<SawBlockWeapon*>(weapon);
  // The cast gives null for any other kind of weapon, and the blade then does not pierce.
  _piercing = saw && saw->IsPiercing();
  _currentSpinSpeed = BladeSpinSpeed;
  // Drawn once a flight, so all bounces of one blade share the same factors: speed 0.64 to 0.8,
  // gravity about 1.83 to 2.25.
  _currentPostRicochetSpeedMultiplier = PostRicochetSpeedMultiplier * GetRandom(0.8f, 1.0f);
  _currentPostRicochetGravityScale = PostRicochetGravityScale * GetRandom(0.87f, 1.07f);
  _ricochetCounter = 0;
  _passedEnemies.clear();
  onGroundHitEffectOffset = BladeMarkOffset;
  // An earlier flight leaves the body with zero gravity or the heavier one of a bounce.
  GetBody().SetGravityScale(defaultGravityScale);
  Object().SetAngle(0);
  // Must come before the call below, which takes damageData away.
  damageData->WeaponLayersType = WeaponLayersType::enemyWithBottomRoads;
  DefaultBullet::Init(weapon, direction, std::move(damageData), speedScale);
}

// It rests while its last sparks fade.
void SawBullet::OnFlightEnded() {
  DefaultBullet::OnFlightEnded();
  GetBody().SetGravityScale(0);
}

void SawBullet::EveryFrame() {
  // The remainder keeps the angle within one turn, however long the blade spins.
  content->SetLocalAngle(
      std::fmod(content->LocalAngle() - _currentSpinSpeed * World::Current().Clock().FrameSeconds(), 360.0f));
}

bool SawBullet::CanHitEnemy(const Healthable& enemy) const {
  // A piercing blade hits each enemy once a flight; Init empties the list.
  return _piercing ? !Contains(_passedEnemies, enemy) : DefaultBullet::CanHitEnemy(enemy);
}

void SawBullet::OnBulletDealDamageInRigidbody(Healthable& enemy) {
  _audioService->PlaySound(WeaponSoundType::SawMobHit);
  if (!_piercing) return DefaultBullet::OnBulletDealDamageInRigidbody(enemy);
  _passedEnemies.push_back(enemy);
  PassHitTo(enemy, _damageData, Position());
  PlayHitEnemyEffect(Position());
}

void SawBullet::OnGroundHit() {
  const Vec2 velocity = GetBody().Velocity();
  // A blade that already rises or slides level has no bounce to make, so a contact that lasts
  // after a bounce is not counted again.
  if (velocity.y >= 0) return;
  _audioService->PlaySound(WeaponSoundType::SawBounce, 0, false, MixerType::Weapons);
  if (groundHitParticle) groundHitParticle->Play();
  PlayHitGroundEffect();
  // Three contacts bounce the blade, and the fourth releases it.
  if (++_ricochetCounter >= MaxRicochetCount) {
    PlayHitEnemyEffect(Position());
    return Release();
  }
  // The fall speed turns upwards within 7 to 15, and the rest of the pace goes forwards. With
  // speed 12 and velocity (6, -10), up is 10 and forward is sqrt(136 - 100) = 6. With (4, -3), up
  // is raised to 7, nothing is left over, and forward takes its minimum of 4.
  const float up = std::clamp(-velocity.y, MinRicochetVerticalVelocity, MaxRicochetVerticalVelocity);
  const float rest = std::min(speed * speed, velocity.LengthSquared()) - up * up;
  const float forward = std::max(std::sqrt(std::max(rest, 0.0f)), MinRicochetHorizontalVelocity);
  _currentSpinSpeed *= _currentPostRicochetSpeedMultiplier;
  GetBody().SetVelocity(Vec2{forward, up} * _currentPostRicochetSpeedMultiplier);
  GetBody().SetGravityScale(_currentPostRicochetGravityScale);
  _audioService->PlaySound(WeaponSoundType::SawSpinAfterBounce, 0, false, MixerType::Weapons);
}

}  // namespace Game::inline Weapons
