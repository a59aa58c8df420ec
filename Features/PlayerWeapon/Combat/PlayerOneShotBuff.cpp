#include "Features/PlayerWeapon/Combat/PlayerOneShotBuff.hpp"

#include "Features/Enemies/Mobs/MovableEnemy.hpp"
#include "Features/Weapons/Attack/DamageDataCreator.hpp"

namespace Game::inline PlayerWeapon {

// Neither bosses nor towers are that weak.
void PlayerOneShotBuff::ApplyBuff(Healthable& enemy) {
  if (dynamic_cast<MovableEnemy*>(&enemy) && enemy.IsAlive() && DamageDataCreator::Roll(Value(0)))
    enemy.ForceKill();
}

}  // namespace Game::inline PlayerWeapon
