/*
 * Holds raiders and lets them go through their attacker, mover and animator. Whatever isn't a
 * MovableEnemy is left as it is.
 */
#include "Features/Buffs/Statuses/EnemyHold.hpp"

#include "Features/Enemies/Animation/EnemyAnimator.hpp"
#include "Features/Enemies/Attack/EnemyAttacker.hpp"
#include "Features/Enemies/Mobs/MovableEnemy.hpp"
#include "Features/Enemies/Movement/EnemyMover.hpp"

namespace Game::inline Buffs {

bool HoldEnemy(Healthable& enemy, bool hold) {
  auto* raider = dynamic_cast<MovableEnemy*>(&enemy);
  if (!raider) return false;
  // Holding works on the dead too, but letting go gives only the living their blows back. The
  // mover is released either way.
  if (hold || raider->IsAlive()) raider->EnemyAttacker().CanAttack = !hold;
  raider->Mover().SetStun(hold);
  return true;
}

bool IsStunned(const Healthable& enemy) {
  auto* raider = dynamic_cast<const MovableEnemy*>(&enemy);
  return raider && raider->EnemyAnimator().IsStunned();
}

void StopAnimation(Healthable& enemy, bool stop) {
  if (auto* raider = dynamic_cast<MovableEnemy*>(&enemy)) raider->EnemyAnimator().SetSpeed(stop ? 0 : 1);
}

}  // namespace Game::inline Buffs
