#pragma once
#include "Engine/Animation/ClipPlayer.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline PlayerTower {

// How a whole block comes, goes and improves.
class BlockAnimationComponent final : public Component {
 public:
  Ref<ClipPlayer> _blockAnimation;  // set by the template

  void AddBlock() { _blockAnimation->Play("add"); }
  void DestroyBlock() { _blockAnimation->Play("destroy"); }
  void UpgradeBlock() { _blockAnimation->Play("upgrade"); }
};

}  // namespace Game::inline PlayerTower
