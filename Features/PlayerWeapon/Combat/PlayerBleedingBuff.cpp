#include "Features/PlayerWeapon/Combat/PlayerBleedingBuff.hpp"

#include "Features/Buffs/Statuses/TakeDamageByTimeComponent.hpp"
#include "Features/Enemies/Mobs/MovableEnemy.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Scripts/Extensions/RandomExtensions.hpp"

namespace Game::inline PlayerWeapon {
namespace {

constexpr float TickIntervalSeconds = 1;

}  // namespace

void PlayerBleedingBuff::ApplyBuff(Healthable& enemy) {
  float seconds = Value(1), percent = Value(2);
  if (!dynamic_cast<MovableEnemy*>(&enemy) || !enemy.IsAlive()) return;
  if (!RollPercent(Value(0)) || seconds <= 0 || percent <= 0) return;
  TakeDamageByTimeComponent::Bleed(enemy, {.Duration = seconds, .TimeBetweenDamage = TickIntervalSeconds},
                                   enemy.HealthComponent().FullHealth() * percent / 100,
                                   BlockWeaponBuffType::burningEffect);
}

}  // namespace Game::inline PlayerWeapon
