#pragma once
#include "Features/BlockSelection/BlockViewConfig.hpp"
#include "Features/BlockSelection/BlocksConfig.hpp"

namespace Game::inline BlockSelection {

struct BlockCachedConfig {
  struct BlockDataConfig BlockDataConfig;
  const struct BlockViewConfig* BlockViewConfig;  // none for a model without pictures
};

inline std::vector<int> IDsOf(const std::vector<BlockCachedConfig>& blocks) {
  std::vector<int> ids;
  for (const BlockCachedConfig& block : blocks) ids.push_back(block.BlockDataConfig.ID);
  return ids;
}

// The catalogue of all blocks. It is filled once, at start-up, and stays as it is until the program ends.
class IBlockConfigService {
 public:
  virtual ~IBlockConfigService() = default;

  virtual const BlockCachedConfig& GetMainBlockConfig() const = 0;
  // Of any block but the main one. An unknown id is logged and gives nothing.
  virtual const BlockCachedConfig* GetBlockConfigByID(int id) const = 0;
  virtual bool HasBlock(int id) const = 0;
  // Of any block of a saved train.
  const BlockCachedConfig* GetBlockConfig(const BlockData& block) const {
    return block.isMain ? &GetMainBlockConfig() : GetBlockConfigByID(block.blockID);
  }

  // The blocks that cards offer, in the order of the table.
  virtual const std::vector<BlockCachedConfig>& GetAllBlocks() const = 0;
  virtual const std::vector<BlockCachedConfig>& GetAllPremiumBlocks() const = 0;
  int AllBlockConfigsCount() const { return int(GetAllBlocks().size()); }

  virtual std::vector<int> GetBlockIDsWithAny(BlockSlotType slot) const = 0;
  virtual std::vector<int> GetBlockIDsWithAny(BlockRarityType rarity) const = 0;
  virtual std::vector<int> GetPremiumBlockIDsWithAny(BlockRarityType rarity) const = 0;
  virtual std::vector<int> GetSpecialBlockIDsWithAny(BlockType type) const = 0;
};

}  // namespace Game::inline BlockSelection
