#pragma once
#include "Scripts/Modules/Progress/BlockData.hpp"
#include "Scripts/Modules/Progress/ProgressBase.hpp"

namespace Game::inline Progress {

// The first is the locomotive.
struct BlocksList {
  std::vector<std::shared_ptr<BlockData>> list;
};
BOOST_DESCRIBE_STRUCT(BlocksList, (), (list))

// The train of the run.
struct BlocksModel {
  static constexpr auto Type = ProgressType::Blocks;

  BlocksList BlocksClassic;
};
BOOST_DESCRIBE_STRUCT(BlocksModel, (), (BlocksClassic))

extern template class ProgressBase<BlocksModel>;
using IBlocksProgress = ProgressBase<BlocksModel>;

}  // namespace Game::inline Progress
