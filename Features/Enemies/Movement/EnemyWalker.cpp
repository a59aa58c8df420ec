#include "Features/Enemies/Movement/EnemyWalker.hpp"

namespace Game::inline Enemies {

namespace {
// Units by which bodies may sink into each other before they count as pressed through.
constexpr float RoadTolerance = 0.08f, WallTolerance = 0.15f;
}  // namespace

void EnemyWalker::Init(float limitSpeed, Collider& mainCollider) {
  EnemyRigidbodyMover::Init(limitSpeed, mainCollider);
  _mainCollider = mainCollider;
}

void EnemyWalker::OnDeath() {
  EnemyRigidbodyMover::OnDeath();
  _roadY.reset();
}

void EnemyWalker::KeepOnField(float roadY, Collider* wall) {
  _roadY = roadY;
  _wall = wall;
}

// Roads are thin edges, through which a heavy body can press a light one.
void EnemyWalker::PhysicsStep() {
  if (!_roadY) return;
  Body& body = GetRigidBody2D();
  if (float depth = *_roadY - Object().Position().y; depth > RoadTolerance) {
    Object().Move({0, depth});
    body.SetVelocity({body.Velocity().x, 0});
  }
  if (!_wall) return;
  if (float depth = _wall->WorldBounds().max.x - _mainCollider->WorldBounds().min.x; depth > WallTolerance) {
    Object().Move({depth - WallTolerance, 0});
    body.SetVelocity({0, body.Velocity().y});
  }
}

void EnemyStoppableWalker::Move() {
  if (Object().Position().x < XTargetPoint) {
    if (std::exchange(_isStopped, true)) return;
    Stop();
    _currentSpeedLimit = SpeedLimit.Value();
    SpeedLimit = Stat(0);
    return;
  }
  if (std::exchange(_isStopped, false)) SpeedLimit = Stat(_currentSpeedLimit);
  EnemyWalker::Move();
}

void EnemyWalker::Move() {
  Body& body = GetRigidBody2D();
  float limit = SpeedLimit.Value();
  float over = -GetVelocityForAnimator().x - std::abs(limit);
  if (over > 0) return body.AddImpulse({over * ForceStat, 0});
  // The more a raider lags behind, the harder he pushes. All are lifted a little, to get over one another.
  float missing = std::max(over, -100.0f);
  body.AddForce(Vec2{Dir * (0.5f * missing * missing + ForceStat), 0.25f * ForceStat * limit} * body.Mass());
}

void EnemyWalker::Stop() { GetRigidBody2D().SetVelocity({0, GetRigidBody2D().Velocity().y}); }

}  // namespace Game::inline Enemies
