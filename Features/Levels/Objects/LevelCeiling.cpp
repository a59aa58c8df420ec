#include "Features/Levels/Objects/LevelCeiling.hpp"

#include "Engine/World/World.hpp"
#include "Features/PlayerTower/Blocks/MainBlock.hpp"
#include "Features/PlayerTower/Tower.hpp"

namespace Game::inline Levels {

void LevelCeiling::EveryFrame() {
  if (!_towerHolder || !_towerHolder->Tower || !_towerHolder->Tower->MainBlock) return;
  // A 0.02 second frame closes 2% of the gap. The clamp keeps a frame longer than a second from
  // overshooting the top.
  float part = Clamp01(World::Current().Clock().FrameSeconds());
  _rigidbody->MoveTo(Lerp(_rigidbody->Position(), _towerHolder->Tower->MainBlock->TopPos(), part));
}

}  // namespace Game::inline Levels
