/*
 * Drives a raider's body through its velocity and its frozen axes. Attack checks supply the target
 * through SetPlayer; stuns and death stop the body, and the animator reads its speed back.
 * ClimbPossibility has to precede Init, where the belt is built if that flag is set.
 */
#include "Features/Enemies/Movement/EnemyRigidbodyMover.hpp"

namespace Game::inline Enemies {
namespace {

constexpr float StandsStill = 0.01f;

}  // namespace

void FreezeYComponent::Freeze() {
  _rigidbody2D = Object().Find<Body>();
  if (_rigidbody2D) _rigidbody2D->SetFrozen(Body::FreezeY | Body::FreezeRotation);
}

void FreezeYComponent::Refreeze() {
  if (_rigidbody2D && _freezeProbability <= 1) _rigidbody2D->SetFrozen(Body::FreezeRotation);
}

void EnemyRigidbodyMover::SetPlayer(const std::vector<Ref<Healthable>>& targets) {
  // The last entry of the first list that has any is kept. Empty lists count only while no Player
  // is held, and release a frozen body just once.
  if (Player) return;
  if (!targets.empty()) {
    Player = targets.back();
  } else if (!std::exchange(_isPlayerDead, true)) {
    if (auto* freeze = Object().Find<FreezeYComponent>()) freeze->Refreeze();
  }
}

void EnemyRigidbodyMover::Init(float limitSpeed, Collider& mainCollider) {
  SpeedLimit = Stat(limitSpeed);
  if (auto* climb = Object().Find<ClimbComponent>()) climb->Init(mainCollider);
}

void EnemyRigidbodyMover::ClimbPossibility(bool state) {
  if (auto* climb = Object().Find<ClimbComponent>()) climb->EffectorState(state);
}

void EnemyRigidbodyMover::OnDeath() {
  Stop();
  _rigidbody2D->SetSimulated(false);
}

void EnemyRigidbodyMover::SetStun(bool stunned) {
  EnemyMover::SetStun(stunned);
  if (stunned) {
    SpeedLimit.AddModifier<TotalFreezeMultiplier>(0);
    Stop();
    // Only FreezeX is added here and removed below, so a frozen y or rotation outlasts the stun.
    _rigidbody2D->SetFrozen(_rigidbody2D->Frozen() | Body::FreezeX);
  } else {
    SpeedLimit.RemoveAllModifiersByType<TotalFreezeMultiplier>();
    _rigidbody2D->SetFrozen(_rigidbody2D->Frozen() & ~Body::FreezeX);
  }
  if (auto* climb = Object().Find<ClimbComponent>()) climb->EffectorEnable(!stunned);
}

Vec2 EnemyRigidbodyMover::GetVelocityForAnimator() const {
  if (IsStopper()) return {};
  Vec2 velocity = _rigidbody2D->Velocity();
  // Slight pushes don't move his legs: 0.004 becomes 0, while 0.02 stays.
  if (std::abs(velocity.x) < StandsStill) velocity.x = 0;
  return velocity;
}

void EnemyRigidbodyMover::KnockBack(float power) {
  _rigidbody2D->SetVelocity({});
  _rigidbody2D->AddImpulse({power, 0});
}

}  // namespace Game::inline Enemies
