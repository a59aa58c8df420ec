#pragma once
#include "Engine/UI/Build.hpp"
#include "Features/BlockSelection/IBlockConfigService.hpp"

namespace Game::inline BlockSelection {

// A block's picture with the signs of its slots, as large as on the train and with its middle at the object's
// place. It is made of sprites, so it stands in the world or on a stage of the interface.
class BlockPreview final : public Component {
 public:
  // Nothing is seen of a block without pictures.
  void SetBlockSpritesUI(const BlockCachedConfig* block);
};

BlockPreview& AddBlockPreview(SceneObject& parent, int order = 0);

}  // namespace Game::inline BlockSelection
