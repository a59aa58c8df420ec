#pragma once
#include "Engine/Tween/Tween.hpp"
#include "Features/Enemies/Animation/EnemyAnimator.hpp"
#include "Features/Enemies/Attack/EnemyAttacker.hpp"
#include "Features/Enemies/Attack/EnemyClosePendulumAttackComponent.hpp"
#include "Features/Enemies/Mobs/MovableEnemy.hpp"
#include "Features/Enemies/Movement/EnemyMover.hpp"

namespace Game::inline Enemies {

// Runs against the train, strikes for a while, goes back and rests, again and again.
class ClosePendulumOnEventAttackEnemy : public MovableEnemy {
 public:
  // ---- set by the template
  Ref<class EnemyAnimator> enemyAnimator;
  Ref<EnemyMover> mover;
  Ref<class EnemyAttacker> _attacker;

  class EnemyAnimator& EnemyAnimator() const override { return *enemyAnimator; }
  EnemyMover& Mover() const override { return *mover; }
  class EnemyAttacker& EnemyAttacker() const override { return *_attacker; }

  void InitAttackData(EnemyClosePendulumAttackComponent& attack);
  void AttackCheck(const AttackList& targets) override;
  void Move() override;

 protected:
  void Started() override;
  void EveryFrame() override;

 private:
  Task<> AttackFlow();
  void MoveTo(float target);
  void MoveBack();
  void Swing(float to, float speed, float distance, Ease ease);
  float NearestOfTrain() const;  // x
  Wait WhileStunned() const;
  Wait WhileMoving() const;
  void SetAttackState(bool state);
  void OnStunnedChanged(bool stunned);
  void StopFlow();

  Ref<Healthable> _towerHealthable;
  Ref<EnemyClosePendulumAttackComponent> _attack;
  float _restPoint = 0, _attackPointOffset = 0;  // x
  Tween _movingTween;
  Task<> _attackFlow;
  bool _isAttacking = false, _isFirstMove = true;
  float _previousX = 0;
  Connection _stunned, _death;
};

// Hurts the train as long as he is there, not only by his blows.
class ClosePendulumByFrameAttackEnemy final : public ClosePendulumOnEventAttackEnemy {
 public:
  void AttackCheck(const AttackList& targets) override;
};

}  // namespace Game::inline Enemies
