/*
 * Stores the stun before announcing it, so that listeners who ask IsStunned get the new state.
 */
#include "Features/Enemies/Movement/EnemyMover.hpp"

namespace Game::inline Enemies {

void EnemyMover::SetStun(bool stunned) {
  _isStunned = stunned;
  StunnedChanged(stunned);
}

}  // namespace Game::inline Enemies
