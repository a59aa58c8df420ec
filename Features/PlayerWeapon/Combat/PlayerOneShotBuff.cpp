#include "Features/PlayerWeapon/Combat/PlayerOneShotBuff.hpp"

#include "Features/Enemies/Mobs/MovableEnemy.hpp"
#include "Scripts/Extensions/RandomExtensions.hpp"

namespace Game::inline PlayerWeapon {

// Neither bosses nor towers are that weak.
void PlayerOneShotBuff::ApplyBuff(Healthable& enemy) {
  if (dynamic_cast<MovableEnemy*>(&enemy) && enemy.IsAlive() && RollPercent(Value(0))) enemy.ForceKill();
}

}  // namespace Game::inline PlayerWeapon
