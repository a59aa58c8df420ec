/*
 * Leads a bullet through its states: flying, spent, and back in the pool. BeginFlight shows it and
 * starts its lifetime; Release ends the flight, then returns it at once or after a delay. Derived
 * bullets bring the movement and the search for victims, and pass their hits through here to the
 * enemy.
 */
#include "Features/Weapons/Bullets/BaseBullet.hpp"

#include "Engine/World/World.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"

namespace Game::inline Weapons {

void BaseBullet::BeginFlight(class Weapon* weapon, DamagePtr damageData) {
  Weapon = weapon;
  _damageData = std::move(damageData);
  _isFlying = true;
  if (content) content->SetActive(true);
  if (flyParticles) flyParticles->Play();
  SortBehindWeapon();
  StartLifetime();
}

void BaseBullet::SortBehindWeapon() {
  auto* group = Object().Find<SortingGroup>();
  if (!group) group = &Object().Add<SortingGroup>();
  // One below the gun's order, so a gun at 10 puts its bullet at 9.
  group->SetOrder(Weapon ? Weapon->View->SortingGroup->Order() - 1 : BulletSortingOrder());
}

int BaseBullet::BulletSortingOrder() const { return OrderInLayerConstants::BulletsUnderWeapon; }

// ---- the end

void BaseBullet::StartLifetime() {
  // An older timer left running would release the bullet too early.
  _lifetime.End();
  _lifetime = ForceReleaseAfterLifeTime();
  StartRoutine(_lifetime, "a bullet's life");
}

Task<> BaseBullet::ForceReleaseAfterLifeTime() {
  co_await Seconds(lifeTime);
  // A bullet whose time runs out shows the same effect as one that hits an enemy.
  PlayHitEnemyEffect(Position());
  Release();
}

void BaseBullet::Release() {
  // While the delay runs, further calls must not start a second return.
  if (_isReleasing) return;
  EndFlight();
  if (releaseDelay <= 0 || !Object().IsActiveInScene()) return TryToRelease();
  _isReleasing = true;
  StartRoutine(ReleaseAfterDelay(), "a spent bullet");
}

Task<> BaseBullet::ReleaseAfterDelay() {
  co_await Seconds(releaseDelay);
  TryToRelease();
}

void BaseBullet::OnRelease() {
  // Ends the flight of a bullet that reaches its pool without Release; after Release this does
  // nothing.
  EndFlight();
  _isReleasing = false;
}

void BaseBullet::EndFlight() {
  // Clearing the flag first lets the steps below run once a flight, whichever path comes here.
  if (!std::exchange(_isFlying, false)) return;
  _lifetime.End();
  if (content) content->SetActive(false);
  if (flyParticles) flyParticles->StopEmitting();
  OnFlightEnded();
}

// ---- hits

void BaseBullet::PassHitTo(Healthable& enemy, DamagePtr hit, Vec2 position) {
  hit->DamagePosition = position;
  // A dead enemy gets no buffs, but the damage is still passed on.
  if (Weapon && enemy.IsAlive()) Weapon->ApplyBuffTo(enemy);
  enemy.TakeDamage(hit);
}

void BaseBullet::OnGroundHit() {
  PlayHitGroundEffect();
  Release();
}

void BaseBullet::PlayHitGroundEffect() const {
  PlayRoadEffect(onHitGroundEffect, Position() + onGroundHitEffectOffset);
}

void BaseBullet::PlayHitEnemyEffect(Vec2 position) const {
  PlayLevelEffect(onHitEnemyEffect, position, Object().Angle());
}

EffectPlayer* BaseBullet::PlayRoadEffect(EffectName name, Vec2 position) const {
  // A bullet without this effect plays nothing and gives null.
  if (name == EffectName::None) return nullptr;
  return PlayEffectUnder(_effectsService, name, _effectsHolderProvider->GetRoadEffectsRoot(), position);
}

EffectPlayer* BaseBullet::PlayLevelEffect(EffectName name, Vec2 position, float angle) const {
  if (name == EffectName::None) return nullptr;
  return PlayEffectUnder(_effectsService, name, _effectsHolderProvider->GetLevelEffectsRoot(), position,
                         angle);
}

}  // namespace Game::inline Weapons
