/*
 * Leads a hit through blocking, status amplifiers and armour to a loss of health, then reports it.
 * TakeDamage runs these steps in order and writes IsBlocked and IsFatalDamage into the shared
 * record, where the caller can read them afterwards. IsLethal does the same sums in advance, so
 * that a deadly hit can be stopped before any health is lost. HealthComponent and Healthable must
 * be on the same object.
 */
#include "Features/Infrastructure/Damage/DamageComponent.hpp"

#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/Infrastructure/Damage/Healthable.hpp"
#include "Features/Infrastructure/Damage/InvulnerabilityHandler.hpp"
#include "Features/Infrastructure/HealthView/HealthableView.hpp"
#include "Scripts/Extensions/RandomExtensions.hpp"

namespace Game::inline Infrastructure {
namespace {

constexpr float ArmorPerDef = 0.02f;  // 50 DEF halve a hit

}  // namespace

void DamageComponent::Created() {
  _health = &Object().Get<HealthComponent>();
  _healthable = &Object().Get<Healthable>();
  _invulnerability = &Object().Add<InvulnerabilityHandler>();
}

void DamageComponent::Destroyed() {
  OnDamageTaken.Clear();
  DeathPendingRequest = nullptr;
}

void DamageComponent::RemovePreventDeathSource(PreventDeathSource source) {
  // Takes out one entry, so a source that was added twice still protects after the first removal.
  auto found = std::find(_preventDeathSources.begin(), _preventDeathSources.end(), source);
  if (found != _preventDeathSources.end()) _preventDeathSources.erase(found);
}

void DamageComponent::TakeDamage(const DamagePtr& hit) {
  // The raw damage stays as the displayed value when the hit is blocked or the target is already
  // dead.
  _lastDisplayDamage = hit->Damage;
  hit->IsBlocked = _health->IsAlive() && TryBlockDamage(*hit);
  if (!_health->IsAlive() || hit->IsBlocked) return;
  _lastDisplayDamage = ApplyStatusAmplifiers(hit->Damage, *hit);
  float taken = ResolveDamage(_lastDisplayDamage, *hit);
  if (hit->IsFakeDamage) {
    if (OnDpsDamageTaken.HasListeners()) OnDpsDamageTaken(Report(hit, taken));
    return;
  }
  _health->DealDamage(taken);
  if (HealthableView* view = _healthable->HealthView(); view && _health->Health() > 0) view->DamageEffect();
  // Must be written after DealDamage and before Report, which copies it into the summary.
  hit->IsFatalDamage = !_health->IsAlive();
  if (OnDamageTaken.HasListeners()) OnDamageTaken(Report(hit, taken));
}

bool DamageComponent::TryBlockDamage(const DamageData& hit) {
  if (hit.IsForcedKill) return false;
  if (_invulnerability->IsInvulnerable()) return true;
  // Sources come before DeathPendingRequest, so the request isn't asked while one is left. The
  // block chance is rolled last, for hits that nothing else has stopped.
  if (!_preventDeathSources.empty() && IsLethal(hit)) {
    OnPreventDeath(_preventDeathSources.front());
    return true;
  }
  if (DeathPendingRequest && IsLethal(hit) && DeathPendingRequest()) return true;
  return RollPercent(_health->BlockChance());
}

bool DamageComponent::IsLethal(const DamageData& hit) const {
  // ResolveDamage gives at most the health that is left, so this holds when the hit would take all
  // of it.
  return ResolveDamage(ApplyStatusAmplifiers(hit.Damage, hit), hit) >= _health->Health();
}

float DamageComponent::ApplyStatusAmplifiers(float damage, const DamageData& hit) const {
  // Amplifiers work on each other's result in the order of the components. One that is being
  // removed no longer counts.
  for (auto& component : Object().Components())
    if (auto* state = CachedCast<const IDamageAmplifier>(*component); state && !component->IsBeingRemoved())
      damage = state->Amplify(damage, hit);
  return damage;
}

float DamageComponent::AmplifyByBuff(float damage, AllTowerBuffType type) const {
  // The percentages multiply: buffs of 20 and 50 turn 100 damage into 180.
  if (_buffs)
    for (float percent : _buffs->ValuesOf(type)) damage *= 1 + percent / 100;
  return damage;
}

// Armour, then at most what is left.
float DamageComponent::ResolveDamage(float damage, const DamageData& hit) const {
  if (hit.IsForcedKill) return _health->Health();
  float pierced = std::clamp(hit.ArmorPenetrationPercent / 100, 0.0f, 1.0f);
  // With 50 DEF and no piercing `armor` is 1 and half the damage passes. With 50 percent piercing
  // it is 0.5, so two thirds pass and a hit of 30 takes 20.
  float armor = _health->Def() * ArmorPerDef * (1 - pierced);
  return std::min(damage * (1 - armor / (armor + 1)), _health->Health().Value());
}

DamagePtr DamageComponent::Report(const DamagePtr& hit, float taken) const {
  Vec3 place = hit->DamagePosition;
  if (place == Vec3()) place = _healthable->DamageColliderComponent().GetRandomDamagePoint();
  if (hit->KnowsItsOrigin()) {
    hit->DamagePosition = place;
    return hit;
  }
  // `taken` reaches listeners only through this summary. A record returned as itself keeps its
  // damage from before amplifiers and armour.
  auto report = std::make_shared<DamageData>(taken, hit->CurrentDamageType);
  report->DamagePosition = place;
  report->IsCritical = hit->IsCritical;
  report->IsForcedKill = hit->IsForcedKill;
  report->IsFatalDamage = hit->IsFatalDamage;
  report->IsBoosterDamage = hit->IsBoosterDamage;
  return report;
}

}  // namespace Game::inline Infrastructure
