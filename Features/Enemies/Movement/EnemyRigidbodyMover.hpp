#pragma once
#include "Engine/Physics/Body.hpp"
#include "Features/Enemies/Mobs/MovableEnemy.hpp"
#include "Features/Enemies/Movement/ClimbComponent.hpp"
#include "Features/Enemies/Movement/EnemyMover.hpp"
#include "Features/PlayerCharacteristic/Stat.hpp"

namespace Game::inline Enemies {

// Moves a raider by forces on his body.
class EnemyRigidbodyMover : public EnemyMover {
 public:
  Stat SpeedLimit;  // units a second; what slows him changes it

  void Init(float limitSpeed, Collider& mainCollider) override;
  void OnDeath() override;
  void SetStun(bool stunned) override;
  void ClimbPossibility(bool state) override;

  // What his legs show.
  virtual Vec2 GetVelocityForAnimator() const;
  // Away from the train, however fast he was.
  void KnockBack(float power);
  Body& GetRigidBody2D() const { return *_rigidbody2D; }

 protected:
  static constexpr float ForceStat = 10;

  void Created() override { _rigidbody2D = &Object().Get<Body>(); }

 private:
  Body* _rigidbody2D = nullptr;
};

}  // namespace Game::inline Enemies
