/*
 * Builds the block catalogue from the config table once, in Initialize, joining each row with its
 * view, and then answers lookups from the cached lists. Regular, special and premium blocks stay
 * in separate lists; the main block is kept apart from them and isn't found by id.
 */
#include "Features/BlockSelection/BlockConfigService.hpp"

namespace Game::inline BlockSelection {
namespace {

// Without one in the table the game must still run.
const BlockDataConfig PlainMainBlock{.ID = 1,
                                     .BlockType = BlockType::Main,
                                     .SlotType = {BlockSlotType::Passenger, BlockSlotType::Weapon},
                                     .Health = 400};

// Rows are copied, so the cache doesn't point into the config's rows.
std::vector<BlockCachedConfig> WithViews(const std::vector<BlockDataConfig>& rows) {
  std::vector<BlockCachedConfig> blocks;
  for (const BlockDataConfig& row : rows) blocks.push_back({row, BlockViewConfig::Find(row.BlockType)});
  return blocks;
}

template <class Matches>
std::vector<int> IDsOf(const std::vector<BlockCachedConfig>& blocks, Matches matches) {
  std::vector<int> ids;
  for (const BlockCachedConfig& block : blocks)
    if (matches(block.BlockDataConfig)) ids.push_back(block.BlockDataConfig.ID);
  return ids;
}

}  // namespace

void BlockConfigService::Initialize() {
  const BlocksConfig& config = _configs->Get<BlocksConfig>();
  _blocks = WithViews(config.Blocks);
  _specialBlocks = WithViews(config.SpecialBlocks);
  _premiumBlocks = WithViews(config.PremiumBlocks);

  if (!config.MainBlock) Log::Gameplay::Error("The blocks' table has no main block");
  _mainBlock = {config.MainBlock.value_or(PlainMainBlock), BlockViewConfig::Find(BlockType::Main)};
  // Overrides whatever rarity the table gives the main block.
  _mainBlock.BlockDataConfig.RarityType = BlockRarityType::None;
}

// Searches regular, then special, then premium blocks, and the first match wins if an id occurs
// twice. The pointer aims into a list, so filling the lists again would invalidate it.
const BlockCachedConfig* BlockConfigService::FindBlock(int id) const {
  for (auto* blocks : {&_blocks, &_specialBlocks, &_premiumBlocks})
    for (const BlockCachedConfig& block : *blocks)
      if (block.BlockDataConfig.ID == id) return &block;
  return nullptr;
}

// Logs an unknown id and returns null, so callers must check. HasBlock asks the same question
// without the log.
const BlockCachedConfig* BlockConfigService::GetBlockConfigByID(int id) const {
  const BlockCachedConfig* block = FindBlock(id);
  if (!block) Log::Gameplay::Error("Block with id {0} not found", id);
  return block;
}

std::vector<int> BlockConfigService::GetBlockIDsWithAny(BlockSlotType slot) const {
  // A block with two slots of the type is still listed once.
  return IDsOf(_blocks, [&](auto& block) { return std::ranges::count(block.SlotType, slot) > 0; });
}
std::vector<int> BlockConfigService::GetBlockIDsWithAny(BlockRarityType rarity) const {
  return IDsOf(_blocks, [&](auto& block) { return block.RarityType == rarity; });
}
std::vector<int> BlockConfigService::GetPremiumBlockIDsWithAny(BlockRarityType rarity) const {
  return IDsOf(_premiumBlocks, [&](auto& block) { return block.RarityType == rarity; });
}
std::vector<int> BlockConfigService::GetSpecialBlockIDsWithAny(BlockType type) const {
  return IDsOf(_specialBlocks, [&](auto& block) { return block.BlockType == type; });
}

}  // namespace Game::inline BlockSelection
