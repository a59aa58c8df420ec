#include "Features/PlayerWeapon/Combat/PlayerWeaponBuffs.hpp"

#include "Engine/World/World.hpp"
#include "Features/Bosses/BaseBoss.hpp"
#include "Features/Buffs/Statuses/TakeDamageByTimeComponent.hpp"
#include "Features/Enemies/Mobs/MovableEnemy.hpp"
#include "Features/Infrastructure/Damage/ContactFilterSource.hpp"
#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"
#include "Features/Infrastructure/Damage/HealthComponent.hpp"
#include "Features/Weapons/Core/Weapon.hpp"
#include "Scripts/Extensions/MathExtensions.hpp"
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

void PlayerBossDamageBuff::ApplyBuff(Healthable& enemy) {
  float extra = Gun().Stats.AttackPower.Value() * Value(0) / 100;
  if (extra <= 0 || !dynamic_cast<BaseBoss*>(&enemy)) return;
  auto hit = std::make_shared<DamageData>(extra, DamageType::DirectHit);
  hit->DamagePosition = enemy.DamageColliderComponent().GetRandomDamagePoint();
  enemy.TakeDamage(hit);
}

void PlayerExplosionBuff::ApplyBuff(Healthable& enemy) {
  float radius = Value(1), damage = Gun().Stats.AttackPower.Value() * Value(2) / 100;
  if (!RollPercent(Value(0)) || radius <= 0 || damage <= 0) return;
  Vec2 center = enemy.DamageColliderComponent().GetRandomDamagePoint();
  ContactFilterSource filter(WeaponLayersType::enemyWithRoads);
  std::vector<Collider*> near;
  World::Current().Physics().Overlap(Shape::Circle(center, radius), filter.Layers, near);
  ForEachVictim(near, {.tag = filter.Tag}, [&](Healthable& victim) {
    auto hit = std::make_shared<DamageData>(damage, DamageType::AOE);
    hit->DamagePosition = center;
    victim.TakeDamage(hit);
  });
}

// Neither bosses nor towers are that weak.
void PlayerOneShotBuff::ApplyBuff(Healthable& enemy) {
  if (!dynamic_cast<MovableEnemy*>(&enemy) || !enemy.IsAlive() || !RollPercent(Value(0))) return;
  auto hit = std::make_shared<DamageData>(enemy.HealthComponent().Health(), DamageType::DirectHit);
  hit->IsForcedKill = true;
  hit->DamagePosition = enemy.DamageColliderComponent().GetRandomDamagePoint();
  enemy.TakeDamage(hit);
}

int PlayerRicochetBuff::Count() const {
  return std::isfinite(Value(0)) ? std::max(RoundToInt(Value(0)), 0) : 0;
}
float PlayerRicochetBuff::Damage() const { return Gun().Stats.AttackPower.Value() * Value(1) / 100; }

}  // namespace Game::inline PlayerWeapon
