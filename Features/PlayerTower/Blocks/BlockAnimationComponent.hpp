#pragma once
#include "Engine/Animation/ClipPlayer.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline PlayerTower {

// How a whole block comes, goes and improves.
class BlockAnimationComponent final : public Component {
 public:
  // ---- set by the template
  Ref<ClipPlayer> _blockAnimation;
  std::string_view _addBlockClip = "add";

  void AddBlock() { _blockAnimation->Play(_addBlockClip); }
  void DestroyBlock() { _blockAnimation->Play("destroy"); }
  void UpgradeBlock() { _blockAnimation->Play("upgrade"); }
};

}  // namespace Game::inline PlayerTower
