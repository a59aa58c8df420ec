#pragma once
#include <limits>
#include "Engine/Physics/Collider.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Enemies {

// Brings a raider to the train, which is always on his left.
class EnemyMover : public Component {
 public:
  static constexpr float Dir = -1;

  Event<bool> StunnedChanged;
  float XTargetPoint = std::numeric_limits<float>::lowest();  // where a stoppable walker halts
  bool IsStunned() const { return _isStunned; }
  // Stopped by the battle or by his own attack. Neither the stopped nor the stunned are told to move.
  bool IsStopper() const { return _isStopper; }

  virtual void Init(float limitSpeed, Collider& mainCollider) = 0;
  virtual void Move() = 0;
  virtual void Stop() = 0;
  virtual void OnDeath() = 0;
  void SetStopper(bool state) { _isStopper = state; }
  virtual void SetStun(bool stunned);
  virtual void ClimbPossibility(bool /*state*/) {}

 private:
  bool _isStunned = false, _isStopper = false;
};

}  // namespace Game::inline Enemies
