/*
 * Joins health, damage and view on one object and turns the last hit into a single death. Hits go
 * to DamageComponent, whose report returns through OnDamageTaken to CheckDeath and, once no health
 * is left, goes on to DiedAction. The companions must be present when Created runs.
 */
#include "Features/Infrastructure/Damage/Healthable.hpp"

#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"
#include "Features/Infrastructure/Damage/DamageComponent.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/Infrastructure/HealthView/HealthableView.hpp"

namespace Game::inline Infrastructure {

void AddHealthCompanions(SceneObject& object, Collider* damageCollider) {
  object.Add<HealthComponent>();
  object.Add<DamageComponent>();
  object.Add<DamageColliderComponent>().DamageCollider = damageCollider;
}

void Healthable::Created() {
  _health = &Object().Get<class HealthComponent>();
  _collider = &Object().Get<class DamageColliderComponent>();
  _view = Object().Find<HealthableView>();
  _damage = &Object().Get<class DamageComponent>();
  _deathCheck = _damage->OnDamageTaken.Connect([this](const DamagePtr& hit) { CheckDeath(hit); });
}

void Healthable::Destroyed() {
  // Tells listeners that the object went away without dying; OnDied isn't raised for it.
  if (IsAlive()) OnAliveHealthableDestroy();
  OnDied.Clear();
  _deathCheck.Disconnect();
}

bool Healthable::IsAlive() const { return _health->IsAlive(); }
void Healthable::SetFullHealth(float health) { _health->SetFullHealth(health); }
void Healthable::TakeDamage(const DamagePtr& hit) { _damage->TakeDamage(hit); }

void Healthable::ForceKill() {
  // The amount matters only for display, since a forced kill takes whatever health is left.
  auto hit = std::make_shared<DamageData>(_health->FullHealth() + _health->Def());
  hit->IsForcedKill = true;
  TakeDamage(hit);
}

void Healthable::CheckDeath(const DamagePtr& hit) {
  if (_health->Health() > 0) return;
  // Disconnecting first keeps DiedAction to one run, whatever its listeners do to the health.
  _deathCheck.Disconnect();
  DiedAction(hit);
}

void Healthable::DiedAction(const DamagePtr& lastDamage) {
  // Stored before OnDied, so that listeners can already read what killed the target.
  DeathbedDamageData = lastDamage;
  OnDied();
  if (DeathSoundType != SoundType::None) _audioService->PlaySound(DeathSoundType);
  if (PlayAdditionalDeathSound) _audioService->PlaySound(SoundType::AdditionalCreatureDeath);
}

}  // namespace Game::inline Infrastructure
