#include "Features/PlayerWeapon/Combat/PlayerBossDamageBuff.hpp"

#include "Features/Bosses/BaseBoss.hpp"
#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"
#include "Features/Weapons/Core/Weapon.hpp"

namespace Game::inline PlayerWeapon {

void PlayerBossDamageBuff::ApplyBuff(Healthable& enemy) {
  float extra = Gun().Stats.AttackPower.Value() * Value(0) / 100;
  if (extra <= 0 || !dynamic_cast<BaseBoss*>(&enemy)) return;
  auto hit = std::make_shared<DamageData>(extra, DamageType::DirectHit);
  hit->DamagePosition = enemy.DamageColliderComponent().GetRandomDamagePoint();
  enemy.TakeDamage(hit);
}

}  // namespace Game::inline PlayerWeapon
