#include "Features/PlayerWeapon/Combat/PlayerBleedingBuff.hpp"

#include "Features/Buffs/Statuses/TakeDamageByTimeComponent.hpp"
#include "Features/Enemies/Mobs/MovableEnemy.hpp"
#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/Infrastructure/HealthView/HealthableView.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"
#include "Scripts/Extensions/RandomExtensions.hpp"

namespace Game::inline PlayerWeapon {
namespace {

constexpr float TickIntervalSeconds = 1;

// The sign at his bar stays as long as the bleeding.
void ShowBleeding(Healthable& enemy, TakeDamageByTimeComponent& bleeding) {
  if (bleeding.IsBleeding || !enemy.HealthView()) return;
  bleeding.IsBleeding = true;
  enemy.HealthView()->BleedingState(true);
  bleeding.OnEffectEnded.Always([view = Ref<HealthableView>(*enemy.HealthView())] {
    if (view) view->BleedingState(false);
  });
}

}  // namespace

void PlayerBleedingBuff::ApplyBuff(Healthable& enemy) {
  float seconds = Value(1), percent = Value(2);
  if (!dynamic_cast<MovableEnemy*>(&enemy) || !enemy.IsAlive()) return;
  if (!RollPercent(Value(0)) || seconds <= 0 || percent <= 0) return;
  auto* present = enemy.Object().Find<TakeDamageByTimeComponent>();
  auto& bleeding = present ? *present : enemy.Object().Add<TakeDamageByTimeComponent>();
  ShowBleeding(enemy, bleeding);
  bleeding.Initialize({.Duration = seconds, .TimeBetweenDamage = TickIntervalSeconds},
                      enemy.HealthComponent().FullHealth() * percent / 100,
                      BlockWeaponBuffType::burningEffect, true);
  if (!present) bleeding.StartDealDamage();
  _effectsService->PlayAt(EffectName::BleedingStartEffect,
                          enemy.DamageColliderComponent().GetRandomDamagePoint(),
                          OrderInLayerConstants::FrontRoadEffect);
}

}  // namespace Game::inline PlayerWeapon
