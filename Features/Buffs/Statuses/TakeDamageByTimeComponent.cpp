#include "Features/Buffs/Statuses/TakeDamageByTimeComponent.hpp"

#include "Engine/World/Waits.hpp"
#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"

namespace Game::inline Buffs {

void TakeDamageByTimeComponent::Initialize(const ContinuousDamageBuffData& data, float damage,
                                           BlockWeaponBuffType buffType, bool isBleedingTick) {
  _timeBetweenDamage = data.TimeBetweenDamage;
  _damageData = std::make_shared<BuffDamageData>(data.DamageMultiplier * damage, buffType, DamageType::AOE);
  _damageData->IsBleedingTick = isBleedingTick;
  _lifeTime.End();
  _lifeTime = EndAfter(data.Duration);
}

Task<> TakeDamageByTimeComponent::EndAfter(float seconds) {
  co_await Seconds(seconds);
  OnEffectEnded();
  Remove();
}

Task<> TakeDamageByTimeComponent::DealDamage() {
  co_await Seconds(_timeBetweenDamage / 2);
  while (_entityDamageComponent && !IsBeingRemoved()) {
    _damageData->DamagePosition = _entityDamageComponent->DamageColliderComponent().GetRandomDamagePoint();
    _entityDamageComponent->TakeDamage(DamagePtr(_damageData));
    co_await Seconds(_timeBetweenDamage);
  }
}

}  // namespace Game::inline Buffs
