#include "Features/Enemies/Movement/EnemyWalker.hpp"

namespace Game::inline Enemies {

void EnemyWalker::Move() {
  Body& body = GetRigidBody2D();
  float limit = SpeedLimit.Value();
  float over = -GetVelocityForAnimator().x - std::abs(limit);
  if (over > 0) return body.AddImpulse({over * ForceStat, 0});
  // Who lags behind pushes harder. All are lifted a little, so that they get over one another.
  float missing = std::max(over, -100.0f);
  body.AddForce(Vec2{Dir * (0.5f * missing * missing + ForceStat), 0.25f * ForceStat * limit} * body.Mass());
}

void EnemyWalker::Stop() { GetRigidBody2D().SetVelocity({0, GetRigidBody2D().Velocity().y}); }

}  // namespace Game::inline Enemies
