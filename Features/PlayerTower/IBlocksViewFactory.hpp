#pragma once
#include "Engine/Scene/SceneObject.hpp"
#include "Features/BlockSelection/IBlockConfigService.hpp"

namespace Game::inline PlayerTower {

class Block;
class MainBlock;

// Makes wagons, with the icons of their slots but without their body picture.
class IBlocksViewFactory {
 public:
  virtual ~IBlocksViewFactory() = default;

  virtual Block& SpawnNewBlockView(SceneObject& root, const BlockCachedConfig& config,
                                   const BlockData& data) = 0;
  virtual MainBlock& SpawnMainBlockView(SceneObject& root, const BlockCachedConfig& config) = 0;
};

}  // namespace Game::inline PlayerTower
