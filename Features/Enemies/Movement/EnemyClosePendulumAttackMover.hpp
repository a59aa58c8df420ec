#pragma once
#include "Features/Enemies/Movement/EnemyMover.hpp"

namespace Game::inline Enemies {

// Raiders who swing move themselves; this one only knows whether they may.
class EnemyClosePendulumAttackMover final : public EnemyMover {
 public:
  void Init(float, Collider&) override {}
  void Move() override {}
  void Stop() override {}
  void OnDeath() override {}
};

}  // namespace Game::inline Enemies
