/*
 * Moves a raider back and forth against his target by tweening his position, not by pushing a
 * body. InitAttackData must come first, since AttackCheck needs its attack data when it stores the
 * target and the rest point. Once a target is stored, Move starts a coroutine that loops through
 * run, strike, return and rest. A stopper ends that coroutine and a later Move starts it afresh,
 * while a stun only pauses the tween and holds the coroutine at its next stun check.
 */
#include "Features/Enemies/Mobs/ClosePendulumEnemies.hpp"

#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/World/World.hpp"
#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"

namespace Game::inline Enemies {

void ClosePendulumOnEventAttackEnemy::Started() {
  _previousX = Object().Position().x;
  _death = OnDied.Connect([this] {
    StopFlow();
    SetAttackState(false);
    // A stun that ended after death would otherwise resume the paused tween and slide the corpse
    // along.
    _stunned.Disconnect();
  });
}

void ClosePendulumOnEventAttackEnemy::InitAttackData(EnemyClosePendulumAttackComponent& attack) {
  _attack = attack;
  Object().SetPosition({Object().Position().x, GroundY});  // nothing lets him drop there
  _attackPointOffset = Object().Position().x - attack.AttackPoint->Position().x;
  _stunned = mover->StunnedChanged.Connect([this](bool stunned) { OnStunnedChanged(stunned); });
}

void ClosePendulumOnEventAttackEnemy::AttackCheck(const AttackList& targets) {
  if (_towerHealthable || targets.empty()) return;
  _towerHealthable = targets.front();
  _restPoint = NearestOfTrain() + _attack->Data.CooldownPositionOffset;
}

void ClosePendulumByFrameAttackEnemy::AttackCheck(const AttackList& targets) {
  if (!IsAlive() || !_attacker->CanAttack) return;
  _attacker->Attack(targets);
  ClosePendulumOnEventAttackEnemy::AttackCheck(targets);
}

void ClosePendulumOnEventAttackEnemy::Move() {
  if (mover->IsStopper() || !_towerHealthable) return StopFlow();
  if (!IsAlive() || !_towerHealthable->IsAlive() || !_attackFlow.IsOver()) return;
  _attackFlow = AttackFlow();
  StartRoutine(_attackFlow, "The attacks of a raider");
}

void ClosePendulumOnEventAttackEnemy::StopFlow() {
  if (_attack) _attack->SetMovementParticlesState(false);
  _movingTween.Pause();
  _attackFlow.End();
}

void ClosePendulumOnEventAttackEnemy::EveryFrame() {
  float x = Object().Position().x;
  // A tween moves him, so the animator's speed comes from his change of place. Started seeds
  // _previousX, or the first frame would show a leap from 0.
  enemyAnimator->SetMove({(x - _previousX) / Clock::FrameLength, 0});
  _previousX = x;
}

Task<> ClosePendulumOnEventAttackEnemy::AttackFlow() {
  _attacker->SetInAttackNow();
  while (_towerHealthable && _towerHealthable->IsAlive() && IsAlive()) {
    co_await NextStep();
    co_await NextStep();
    co_await WhileStunned();
    MoveTo(NearestOfTrain());
    co_await WhileMoving();
    enemyAnimator->PlayStopAndAttack();
    SetAttackState(true);
    if (_attack->Data.IsShakeCamOnAttackNeed) _attack->ShakeCamera();
    // A stun doesn't stop this clock. One that ends before the strike does costs nothing; one that
    // outlasts it holds him in the strike until it is over.
    co_await Seconds(_attack->Data.AttackDuration);
    co_await WhileStunned();
    SetAttackState(false);
    MoveBack();
    co_await WhileMoving();
    enemyAnimator->PlayIdle();
    co_await Seconds(_attack->Data.CooldownDuration);
    co_await WhileStunned();
  }
}

// Brings the attack point, not the body, to the target. With the body at 10 and the attack point
// at 8.5 the offset is 1.5: for a target at 2 the body goes to 3.5, and the 6.5 still to cover
// take 1.3 seconds at speed 5.
void ClosePendulumOnEventAttackEnemy::MoveTo(float target) {
  const EnemyClosePendulumAttackData& data = _attack->Data;
  float distance = target - _attack->AttackPoint->Position().x;
  if (_isFirstMove) {
    Swing(target + _attackPointOffset, data.StartMoveToSpeed, distance, data.StartForwardMoveEase);
  } else {
    enemyAnimator->PlayForwardMove();
    Swing(target + _attackPointOffset, data.MoveToSpeed, distance, data.ForwardMoveEase);
  }
  _isFirstMove = false;
}

void ClosePendulumOnEventAttackEnemy::MoveBack() {
  enemyAnimator->PlayBackMove();
  Swing(_restPoint, _attack->Data.MoveBackSpeed, _restPoint - Object().Position().x,
        _attack->Data.BackMoveEase);
}

void ClosePendulumOnEventAttackEnemy::Swing(float to, float speed, float distance, Ease ease) {
  _movingTween.Kill();
  _attack->SetMovementParticlesState(true);
  _movingTween = TweenMoveX(Object(), to, std::abs(distance) / speed).Ease(ease).OnDone([this] {
    _attack->SetMovementParticlesState(false);
  });
}

float ClosePendulumOnEventAttackEnemy::NearestOfTrain() const {
  const Collider& train = *_towerHealthable->DamageColliderComponent().DamageCollider;
  return train.NearestPoint(Object().Position().XY()).x;
}

Wait ClosePendulumOnEventAttackEnemy::WhileStunned() const {
  return Until([this] { return !mover->IsStunned(); });
}

Wait ClosePendulumOnEventAttackEnemy::WhileMoving() const {
  return Until([this] { return _movingTween.IsOver(); });
}

void ClosePendulumOnEventAttackEnemy::SetAttackState(bool state) {
  // Remembered through a stun, so that OnStunnedChanged can bring the particles back by passing it
  // in again.
  _isAttacking = state;
  if (_attack) _attack->SetAttackParticlesState(state && !mover->IsStunned());
}

void ClosePendulumOnEventAttackEnemy::OnStunnedChanged(bool stunned) {
  SetAttackState(_isAttacking);
  if (_movingTween.IsOver()) return;
  _attack->SetMovementParticlesState(!stunned);
  _movingTween.Pause(stunned || mover->IsStopper());
}

}  // namespace Game::inline Enemies
