/*
 * Moves bullets by their bodies and decides what a touch does. Init launches the bullet, and
 * DealDamage runs at once and then in each physics step: it lists the contacts, asks CanHitEnemy,
 * and passes a victim to the class's own hit method or ends at the ground. The classes differ in
 * that method: one hit, passing through, or a blow.
 */
#include "Features/Weapons/Bullets/RigidbodyBullet.hpp"

#include "Engine/World/World.hpp"
#include "Features/Bosses/BaseBoss.hpp"
#include "Features/Infrastructure/Attacks/Blow.hpp"
#include "Features/Weapons/Core/WeaponTargetFollow.hpp"

namespace Game::inline Weapons {

void RigidbodyBullet::Init(class Weapon* weapon, Vec2 direction, DamagePtr damageData, float speedScale) {
  // Comes first, because DealDamage below needs the damage data for its layer filter.
  BeginFlight(weapon, std::move(damageData));
  if (weapon) ShowBuffs(weapon->Buffs->WeaponBuffVisualTypes);
  // Adds to the velocity the body has, so it counts on OnFlightEnded having stopped it.
  _body->AddImpulse(direction * (speed * speedScale));
  DealDamage();  // it may begin inside somebody
}

void RigidbodyBullet::DealDamage() {
  if (!IsFlying()) return;
  World::Current().Physics().Overlap(*_body, Filter().Layers, _contactResults);
  // A hit may end the flight, and destroy what is left of the list.
  std::vector<Ref<Collider>> contacts(_contactResults.begin(), _contactResults.end());
  for (const Ref<Collider>& contact : contacts) {
    if (!contact || !IsFlying()) continue;
    if (Healthable* victim = FindVictim(*contact)) {
      if (!CanHitEnemy(*victim)) continue;
      OnBulletDealDamageInRigidbody(*victim);
      if (!Penetrates()) return;
    } else if (IsGround(*contact)) {
      return OnGroundHit();
    }
  }
}

bool RigidbodyBullet::CanHitEnemy(const Healthable& enemy) const {
  if (!Weapon) return true;
  if (Weapon->AimAttackToken.aimTarget) return Weapon->AimAttackToken.aimTarget == &enemy;
  // A weak point that opens without a tap lies behind the outline of its boss.
  auto* point =
      Weapon->TargetFollow ? dynamic_cast<const AimHealthable*>(Weapon->TargetFollow->Target()) : nullptr;
  // While the followed weak point lives, the bullet ignores the boss that owns it, or it would
  // stop at the boss's outline.
  return !point || !point->IsAlive() || point->OwnerBoss.Get() != &enemy;
}

void DefaultBullet::OnBulletDealDamageInRigidbody(Healthable& enemy) {
  Vec2 position = Position();
  PassHitTo(enemy, _damageData, position);
  PlayHitEnemyEffect(position);
  Release();
}

void PenetrationBullet::OnBulletDealDamageInRigidbody(Healthable& enemy) {
  // Noted so that the next physics step, still overlapping this enemy, doesn't hit it again.
  _passedEnemies.push_back(enemy);
  PassHitTo(enemy, _damageData, Position());
  PlayHitEnemyEffect(Position());
}

void PenetrationBullet::OnRelease() {
  RigidbodyBullet::OnRelease();
  _passedEnemies.clear();
}

// ---- with a blow

void BlowBullet::OnBulletDealDamageInRigidbody(Healthable&) {
  // The enemy touched is hurt through the circle like the others, not by a hit of its own.
  Blow();
  PlayHitEnemyEffect(Position());
  Release();
}

void BlowBullet::OnGroundHit() {
  Blow();
  RigidbodyBullet::OnGroundHit();
}

void BlowBullet::Blow() {
  if (_damageData->Damage <= 0) return;
  _damageData->DamagePosition = Position();
  ContactFilterSource filter = Filter();
  std::vector<Collider*> found;
  World::Current().Physics().Overlap(Shape::Circle(Position(), blowRadius), filter.Layers, found);
  ForEachVictim(found, {.tag = filter.Tag}, [&](Healthable& victim) {
    victim.TakeDamage(_damageData);
    if (Weapon && victim.IsAlive()) Weapon->ApplyBuffTo(victim);
  });
}

void BulletWithBlowEffect::OnBulletDealDamageInRigidbody(Healthable& enemy) {
  // Before the base call, which releases the bullet.
  SpawnBlow();
  DefaultBullet::OnBulletDealDamageInRigidbody(enemy);
}

void BulletWithBlowEffect::OnGroundHit() {
  SpawnBlow();
  DefaultBullet::OnGroundHit();
}

void BulletWithBlowEffect::SpawnBlow() {
  EffectPlayer* effect = PlayLevelEffect(blowName, Position(), Object().Angle());
  if (!effect) return;
  auto* blow = effect->Object().Find<Blow>();
  // Added only if missing, so a reused effect doesn't carry two.
  if (!blow) blow = &effect->Object().Add<Blow>();
  blow->isPoolable = true;
  blow->radius = blowRadius;
  blow->Init(_damageData);
}

}  // namespace Game::inline Weapons
