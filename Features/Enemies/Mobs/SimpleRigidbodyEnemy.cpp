#include "Features/Enemies/Mobs/SimpleRigidbodyEnemy.hpp"

namespace Game::inline Enemies {

void SimpleRigidbodyEnemy::AttackCheck(const AttackList& targets) {
  if (!IsAlive() || !enemyAttacker->CanAttack) return;
  enemyAttacker->Attack(targets);
  enemyAnimator->SetAttackBoolean(enemyAttacker->InAttackNow());
}

void SimpleRigidbodyEnemy::Move() {
  if (!IsAlive()) return;
  enemyAnimator->SetMove(mover->GetVelocityForAnimator());
  if (!mover->IsStunned() && !mover->IsStopper()) mover->Move();
}

}  // namespace Game::inline Enemies
