/*
 * Feeds a raider's movement, stun, hits and death into the parameters of the state machine. Init
 * must come first, as it sets the animator that the other methods use.
 */
#include "Features/Enemies/Animation/EnemyAnimator.hpp"

#include "Scripts/Extensions/RandomExtensions.hpp"

namespace Game::inline Enemies {

void EnemyAnimator::Init(Animator& animator, int flyHeadProbability, bool legsDontDependOnVelocity,
                         bool animatorSpeedDontRandomize) {
  SetAnimator(animator);
  _legsDontDependOnVelocity = legsDontDependOnVelocity;
  _individualMultiplier = animatorSpeedDontRandomize ? 1 : GetRandom(0.9f, 1.3f);
  _flyHeadProbability = std::max(flyHeadProbability, 1);
  _isDead = false;
  // Needs the animator and the pace set above: it writes that pace to the machine.
  SetStun(false);
  if (legsDontDependOnVelocity) Anim->Set("velocityY", 1);
  Anim->Evaluate();
}

void EnemyAnimator::SetMove(Vec2 velocity) {
  if (_isDead || _legsDontDependOnVelocity) return;
  // Forward is negative x, so a velocity of -2 gives a walk speed of 2.
  Anim->Set("walkSpeed", -velocity.x);
  Anim->Set("velocityY", velocity.y);
}

void EnemyAnimator::SetStun(bool stunned) {
  _isStunned = stunned;
  Anim->Set("stunMultiplier", stunned ? 0.0f : 1.0f);
  Anim->Set("individMultiplier", stunned ? 0.0f : _individualMultiplier);
  // Legs that follow the velocity get their walk speed back from the next SetMove instead.
  if (stunned || _legsDontDependOnVelocity) Anim->Set("walkSpeed", stunned ? 0.0f : 1.0f);
}

void EnemyAnimator::Hit() {
  if (!_isDead && Anim->Get("individMultiplier") > 0) Anim->Trigger("damage");
}

void EnemyAnimator::Death() {
  // Must precede the flag, since SetMove ignores the dead.
  SetMove({});
  _isDead = true;
  for (const char* layer : {"legs", "climb", "arms"}) SetLayerWeightIfExists(layer, 0);
  Anim->Trigger("death");
  Anim->Set("deathRandomizer", float(GetRandom(0, _flyHeadProbability)));
  Anim->Evaluate();
}

}  // namespace Game::inline Enemies
