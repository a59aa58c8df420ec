/*
 * Keeps an enemy wrapped for a time and raises the damage it takes meanwhile. Initialize sets the
 * end times, lets the mechanism wrap and hold the enemy, and starts the countdown; when that runs
 * out the component removes itself, and Destroyed undoes the wrapping. Freeze and amplification
 * have their own end times, which Amplify compares with the game's clock at each hit.
 */
#include "Features/Buffs/Statuses/StunWithEffectComponent.hpp"

#include "Engine/World/World.hpp"
#include "Features/Enemies/Mobs/MovableEnemy.hpp"
#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"

namespace Game::inline Buffs {
namespace {

double Now() { return World::Current().Clock().GameTime(); }

}  // namespace

void StunWithEffectComponent::Initialize(Healthable& healthable, float duration, const StunEffectData& data) {
  _healthable = healthable;
  SetDamageAmplification(data.DamageAmplificationPercent, duration);
  SetFreeze(data.IsFreeze, duration);
  _stunWithEffectMechanism = std::make_unique<StunWithEffectMechanism>(Object().Services(), data);
  _stunWithEffectMechanism->Apply(healthable);
  // Only those whom the wrapping holds shatter on the train.
  const Ref<Collider>& collider = healthable.DamageColliderComponent().DamageCollider;
  if (collider && dynamic_cast<MovableEnemy*>(&healthable))
    _contact = collider->OnContactStay.Connect(this, &StunWithEffectComponent::OnTouch);
  Run(RemoveAfter(duration), "The end of a stun");
}

// The added time is read once, after the first wait: 3 seconds with 2 added in time make 5.
Task<> StunWithEffectComponent::RemoveAfter(float duration) {
  co_await Seconds(duration);
  if (_addedDuration > 0) co_await Seconds(_addedDuration);
  Remove();
}

void StunWithEffectComponent::OnTouch(const Contact& contact) {
  if (contact.other.Object().Tag != "Player") return;
  // The contact is reported for as long as it lasts, so it is cut before the kill.
  _contact.Disconnect();
  if (_healthable) _healthable->ForceKill();
}

void StunWithEffectComponent::Destroyed() {
  if (Object().IsBeingDestroyed()) return;  // nobody is left to be let go
  if (_healthable && _stunWithEffectMechanism) _stunWithEffectMechanism->Remove(*_healthable);
}

void StunWithEffectComponent::SetDamageAmplification(float percent, float duration) {
  if (percent <= 0) return;
  // An amplification that has run out counts as 0 here, so an old high percent can't come back
  // with a new low one.
  _damageAmplificationPercent = std::max(percent, DamageAmplificationPercent());
  _damageAmplificationEndTime = std::max(_damageAmplificationEndTime, Now() + duration);
}

void StunWithEffectComponent::SetFreeze(bool isFreeze, float duration) {
  if (isFreeze) _freezeEndTime = std::max(_freezeEndTime, Now() + duration);
}

float StunWithEffectComponent::DamageAmplificationPercent() const {
  return Now() < _damageAmplificationEndTime ? _damageAmplificationPercent : 0;
}

bool StunWithEffectComponent::IsFrozen() const { return Now() < _freezeEndTime; }

// The freeze buff comes first and the percent multiplies its result: 100 damage at 50 percent
// becomes 150.
float StunWithEffectComponent::Amplify(float damage, const DamageData&) const {
  if (IsFrozen())
    damage = Object().Get<DamageComponent>().AmplifyByBuff(damage, AllTowerBuffType::dmgAfterFreeze);
  return damage * (1 + DamageAmplificationPercent() / 100);
}

}  // namespace Game::inline Buffs
