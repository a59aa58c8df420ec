#pragma once
#include "Engine/Physics/Collider.hpp"
#include "Features/Enemies/Movement/EnemyRigidbodyMover.hpp"

namespace Game::inline Enemies {

// Walks to the train and pushes on against whatever is in the way.
class EnemyWalker : public EnemyRigidbodyMover {
 public:
  void Move() override;
  void Stop() override;
  void Init(float limitSpeed, Collider& mainCollider) override;
  void OnDeath() override;
  // From now on a body that is pressed below its road or behind the wall is put back.
  void KeepOnField(float roadY, Collider* wall);

 protected:
  void PhysicsStep() override;

 private:
  std::optional<float> _roadY;
  Ref<Collider> _wall, _mainCollider;
};

// Halts at XTargetPoint, and walks there again when it is knocked back.
class EnemyStoppableWalker final : public EnemyWalker {
 public:
  void Move() override;

 private:
  bool _isStopped = false;
  float _currentSpeedLimit = 0;  // before the halt
};

}  // namespace Game::inline Enemies
