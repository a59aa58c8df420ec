/*
 * Makes wagons and main blocks from their templates as children of the given root, and keeps no
 * state between calls.
 */
#pragma once
#include "Features/PlayerTower/IBlocksViewFactory.hpp"

namespace Game::inline PlayerTower {

class BlocksViewFactory final : public IBlocksViewFactory {
 public:
  Block& SpawnNewBlockView(SceneObject& root, const BlockCachedConfig& config,
                           const BlockData& data) override;
  MainBlock& SpawnMainBlockView(SceneObject& root, const BlockCachedConfig& config) override;
};

}  // namespace Game::inline PlayerTower
