/*
 * Deals damage to an enemy at intervals until a countdown removes the component. Burn and Bleed
 * both go through Apply, which finds or adds the one component and hands it new figures. Two
 * coroutines then run side by side: DealDamage, started once, reads the fields anew at each hit,
 * and EndAfter, restarted by each application, clears the signs and removes the component.
 */
#include "Features/Buffs/Statuses/TakeDamageByTimeComponent.hpp"

#include "Engine/World/Waits.hpp"
#include "Features/Buffs/Statuses/EffectPlaces.hpp"
#include "Features/Buffs/Statuses/LongDamageEffectComponent.hpp"
#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"
#include "Features/Infrastructure/HealthView/HealthableView.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"

namespace Game::inline Buffs {

void TakeDamageByTimeComponent::Burn(Healthable& enemy, EffectName flames,
                                     const ContinuousDamageBuffData& data, float damage,
                                     BlockWeaponBuffType buffType) {
  auto* effects = enemy.Object().Find<LongDamageEffectComponent>();
  // Without a place for flames, or on a dead enemy, there is neither fire nor damage.
  if (!effects || !enemy.IsAlive()) return;
  effects->Handle(flames, GetEffectArea(enemy));
  Apply(enemy, data, damage, buffType, false);
}

void TakeDamageByTimeComponent::Bleed(Healthable& enemy, const ContinuousDamageBuffData& data, float damage,
                                      BlockWeaponBuffType buffType) {
  TakeDamageByTimeComponent& bleeding = Apply(enemy, data, damage, buffType, true);
  // The sign is switched on once per component. The flag stays set if a fire takes over later, so
  // EndAfter still knows to switch the sign off.
  if (!std::exchange(bleeding._isBleeding, true) && enemy.HealthView())
    enemy.HealthView()->BleedingState(true);
  bleeding._effectsService->PlayAt(EffectName::BleedingStartEffect,
                                   enemy.DamageColliderComponent().GetRandomDamagePoint(),
                                   OrderInLayerConstants::FrontRoadEffect);
}

TakeDamageByTimeComponent& TakeDamageByTimeComponent::Apply(Healthable& enemy,
                                                            const ContinuousDamageBuffData& data,
                                                            float damage, BlockWeaponBuffType buffType,
                                                            bool isBleedingTick) {
  auto* present = enemy.Object().Find<TakeDamageByTimeComponent>();
  auto& component = present ? *present : enemy.Object().Add<TakeDamageByTimeComponent>();
  component.Initialize(data, damage, buffType, isBleedingTick);
  // The loop is started after Initialize, as it reads the interval at once. For a component
  // already there it is running, and a second one would double the hits.
  if (!present) component.StartDealDamage();
  return component;
}

void TakeDamageByTimeComponent::Initialize(const ContinuousDamageBuffData& data, float damage,
                                           BlockWeaponBuffType buffType, bool isBleedingTick) {
  _timeBetweenDamage = data.TimeBetweenDamage;
  // Each hit takes the whole product: a multiplier of 0.2 and a damage of 50 make 10 per hit, not
  // 10 in all.
  _damageData = std::make_shared<BuffDamageData>(data.DamageMultiplier * damage, buffType, DamageType::AOE);
  _damageData->IsBleedingTick = isBleedingTick;
  // The old countdown must stop, or it would remove the component too early. With a duration of 5,
  // a new application at second 3 moves the end to 8.
  _lifeTime.End();
  _lifeTime = EndAfter(data.Duration);
}

Task<> TakeDamageByTimeComponent::EndAfter(float seconds) {
  co_await Seconds(seconds);
  if (auto* flames = Object().Find<LongDamageEffectComponent>()) flames->StopPlay();
  if (auto* view = Object().Find<HealthableView>(); view && _isBleeding) view->BleedingState(false);
  Remove();
}

Task<> TakeDamageByTimeComponent::DealDamage() {
  // Half an interval passes before the first hit: with an interval of 1 and a duration of 3, hits
  // fall at 0.5, 1.5 and 2.5. A changed interval counts from the next wait on.
  co_await Seconds(_timeBetweenDamage / 2);
  while (_entityDamageComponent && !IsBeingRemoved()) {
    _damageData->DamagePosition = _entityDamageComponent->DamageColliderComponent().GetRandomDamagePoint();
    _entityDamageComponent->TakeDamage(DamagePtr(_damageData));
    co_await Seconds(_timeBetweenDamage);
  }
}

}  // namespace Game::inline Buffs
