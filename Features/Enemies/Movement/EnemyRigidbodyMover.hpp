#pragma once
#include "Engine/Physics/Body.hpp"
#include "Features/Enemies/Mobs/MovableEnemy.hpp"
#include "Features/Enemies/Movement/ClimbComponent.hpp"
#include "Features/Enemies/Movement/EnemyMover.hpp"
#include "Features/Infrastructure/Damage/Healthable.hpp"
#include "Features/PlayerCharacteristic/Stat.hpp"

namespace Game::inline Enemies {

// Holds up an enemy who bumps into nothing, not even the road.
class FreezeYComponent final : public Component {
 public:
  float _freezeProbability = 2;  // up to 1, the enemy is let go when the train is dead

  void Freeze();
  void Refreeze();

 private:
  Ref<Body> _rigidbody2D;
};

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
  // Whom the enemy heads for: the first train that an attack check names.
  void SetPlayer(const std::vector<Ref<Healthable>>& targets);
  // Away from the train, however fast he was.
  void KnockBack(float power);
  Body& GetRigidBody2D() const { return *_rigidbody2D; }

 protected:
  static constexpr float ForceStat = 10;
  Ref<Healthable> Player;

  void Created() override { _rigidbody2D = &Object().Get<Body>(); }

 private:
  Body* _rigidbody2D = nullptr;
  bool _isPlayerDead = false;
};

}  // namespace Game::inline Enemies
