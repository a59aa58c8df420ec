#include "Features/Weapons/Bullets/RigidbodyBullet.hpp"

#include "Engine/World/World.hpp"
#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"
#include "Scripts/Modules/Levels/EffectsHolder.hpp"
#include "Scripts/Modules/Levels/LevelData.hpp"

namespace Game::inline Weapons {

void RigidbodyBullet::Created() {
  _body = &Object().Get<Body>();
  _sortingGroup = Object().Find<SortingGroup>();
  if (!_sortingGroup) _sortingGroup = &Object().Add<SortingGroup>();
}

void RigidbodyBullet::Init(class Weapon* weapon, Vec2 direction, DamagePtr damageData, float speedScale) {
  _filter.emplace(damageData->WeaponLayersType);
  _damageData = std::move(damageData);
  Weapon = weapon;
  _sortingGroup->SetOrder(weapon ? weapon->View->SortingGroup->Order() - 1
                                 : OrderInLayerConstants::BulletsUnderWeapon);
  if (weapon) ShowBuffs(weapon->Buffs->WeaponBuffVisualTypes);
  _body->AddImpulse(direction * (speed * speedScale));
  StartLifetime();
  DealDamage();  // it may begin inside somebody
}

void RigidbodyBullet::StartLifetime() {
  _lifetime.End();
  _lifetime = ForceReleaseAfterLifeTime();
  StartRoutine(_lifetime, "a bullet's life");
}

Task<> RigidbodyBullet::ForceReleaseAfterLifeTime() {
  co_await Seconds(lifeTime);
  PlayHitEnemyEffect(Position());
  Release();
}

void RigidbodyBullet::OnRelease() {
  _body->SetVelocity({});
  _filter.reset();
}

void RigidbodyBullet::DealDamage() {
  if (!_filter) return;
  World::Current().Physics().Overlap(*_body, _filter->Layers, _contactResults);
  // A hit may end the flight, and destroy what is left of the list.
  std::vector<Ref<Collider>> contacts(_contactResults.begin(), _contactResults.end());
  for (const Ref<Collider>& contact : contacts) {
    if (!contact || !_filter) continue;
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
  if (!Weapon || Penetrates() || !Weapon->AimAttackToken.aimTarget) return true;
  return Weapon->AimAttackToken.aimTarget == &enemy;
}

void RigidbodyBullet::PassHitTo(Healthable& enemy, const DamagePtr& hit, Vec2 position) {
  hit->DamagePosition = position;
  if (Weapon && enemy.IsAlive()) Weapon->ApplyBuffTo(enemy);
  enemy.TakeDamage(hit);
}

void RigidbodyBullet::OnGroundHit() {
  PlayHitGroundEffect();
  Release();
}

void RigidbodyBullet::PlayHitGroundEffect() {
  if (onHitGroundEffect == EffectName::None || !_level || !_level->CurrentLevel) return;
  EffectPlayer* effect = _effectsService->GetEffect(onHitGroundEffect);
  if (!effect) return;
  effect->Object().SetParent(_level->CurrentLevel->roadEffectsPool->RoadHitBulletEffectRoot.Get());
  effect->Object().SetPosition(Position() + onGroundHitEffectOffset);
  effect->Play();
}

void RigidbodyBullet::PlayHitEnemyEffect(Vec2 position) {
  if (onHitEnemyEffect == EffectName::None || !_level || !_level->CurrentLevel) return;
  EffectPlayer* effect = _effectsService->GetEffect(onHitEnemyEffect);
  if (!effect) return;
  effect->Object().SetParent(&_level->CurrentLevel->levelEffectsPool->Object());
  effect->Object().SetPosition(position);
  effect->Object().SetAngle(Object().Angle());
  effect->Play();
}

void DefaultBullet::OnBulletDealDamageInRigidbody(Healthable& enemy) {
  Vec2 position = Position();
  PassHitTo(enemy, _damageData, position);
  PlayHitEnemyEffect(position);
  Release();
}

void PenetrationBullet::OnBulletDealDamageInRigidbody(Healthable& enemy) {
  if (Contains(_passedEnemies, enemy)) return;
  _passedEnemies.push_back(enemy);
  PassHitTo(enemy, _damageData, Position());
  PlayHitEnemyEffect(Position());
}

void PenetrationBullet::OnRelease() {
  RigidbodyBullet::OnRelease();
  _passedEnemies.clear();
}

void BlowBullet::OnBulletDealDamageInRigidbody(Healthable&) {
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
  ContactFilterSource filter(_damageData->WeaponLayersType);
  std::vector<Collider*> found;
  World::Current().Physics().Overlap(Shape::Circle(Position(), blowRadius), filter.Layers, found);
  ForEachVictim(found, {.tag = filter.Tag}, [&](Healthable& victim) {
    victim.TakeDamage(_damageData);
    if (Weapon && victim.IsAlive()) Weapon->ApplyBuffTo(victim);
  });
}

}  // namespace Game::inline Weapons
