#pragma once
#include "Scripts/Modules/Kinds/BlockType.hpp"
#include "Scripts/Modules/Progress/BlockData.hpp"

namespace Game::inline BlockSelection {

// One block that the train can carry.
struct BlockDataConfig {
  int ID = 0;
  enum BlockType BlockType = BlockType::None;
  std::vector<BlockSlotType> SlotType;  // one entry a slot
  BlockRarityType RarityType = BlockRarityType::None;
  float Health = 0;  // what the block adds to the train
  float Def = 0;
};
BOOST_DESCRIBE_STRUCT(BlockDataConfig, (), (ID, BlockType, SlotType, RarityType, Health, Def))

struct BlocksConfig {
  std::vector<BlockDataConfig> Blocks;  // those that cards offer
  std::optional<BlockDataConfig> MainBlock;
  std::vector<BlockDataConfig> SpecialBlocks;       // found beside the road
  std::vector<BlockDataConfig> PremiumBlocks;       // offered for watching an ad
  OrderedMap<BlockType, std::string> Localization;  // names for when there is no text
};
BOOST_DESCRIBE_STRUCT(BlocksConfig, (), (Blocks, MainBlock, SpecialBlocks, PremiumBlocks, Localization))

}  // namespace Game::inline BlockSelection
