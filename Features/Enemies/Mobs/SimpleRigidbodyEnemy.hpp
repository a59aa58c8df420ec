#pragma once
#include "Features/Enemies/Animation/EnemyAnimator.hpp"
#include "Features/Enemies/Attack/EnemyAttacker.hpp"
#include "Features/Enemies/Mobs/MovableEnemy.hpp"
#include "Features/Enemies/Movement/EnemyRigidbodyMover.hpp"

namespace Game::inline Enemies {

// A raider with a body that bumps into others: nearly all of them.
class SimpleRigidbodyEnemy final : public MovableEnemy {
 public:
  // ---- set by the template
  Ref<class EnemyAnimator> enemyAnimator;
  Ref<EnemyRigidbodyMover> mover;
  Ref<class EnemyAttacker> enemyAttacker;

  class EnemyAnimator& EnemyAnimator() const override { return *enemyAnimator; }
  EnemyRigidbodyMover& Mover() const override { return *mover; }
  class EnemyAttacker& EnemyAttacker() const override { return *enemyAttacker; }

  void AttackCheck(const AttackList& targets) override;
  void Move() override;
  void SetFreezeY();
};

}  // namespace Game::inline Enemies
