/*
 * Hands the battle's calls on to attacker, mover and animator.
 */
#include "Features/Enemies/Mobs/SimpleRigidbodyEnemy.hpp"

namespace Game::inline Enemies {

void SimpleRigidbodyEnemy::AttackCheck(const AttackList& targets) {
  if (!IsAlive() || !enemyAttacker->CanAttack) return;
  enemyAttacker->Attack(targets);
  // An empty list matters too: it can tell the mover that the train is dead.
  mover->SetPlayer(targets);
  enemyAnimator->SetAttackBoolean(enemyAttacker->InAttackNow());
}

void SimpleRigidbodyEnemy::SetFreezeY() {
  if (auto* freeze = Object().Find<FreezeYComponent>()) freeze->Freeze();
}

void SimpleRigidbodyEnemy::Move() {
  if (!IsAlive()) return;
  // Before the check below, so that the legs of the stopped come to rest.
  enemyAnimator->SetMove(mover->GetVelocityForAnimator());
  if (!mover->IsStunned() && !mover->IsStopper()) mover->Move();
}

}  // namespace Game::inline Enemies
