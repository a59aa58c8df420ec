#include "Features/PlayerWeapon/Combat/PlayerExplosionBuff.hpp"

#include "Engine/World/World.hpp"
#include "Features/Infrastructure/Damage/ContactFilterSource.hpp"
#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"
#include "Features/Weapons/Core/Weapon.hpp"
#include "Scripts/Extensions/RandomExtensions.hpp"

namespace Game::inline PlayerWeapon {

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

}  // namespace Game::inline PlayerWeapon
