#pragma once
#include "Features/Enemies/Movement/EnemyRigidbodyMover.hpp"

namespace Game::inline Enemies {

// Walks to the train and pushes on against whatever is in the way.
class EnemyWalker : public EnemyRigidbodyMover {
 public:
  void Move() override;
  void Stop() override;
};

}  // namespace Game::inline Enemies
