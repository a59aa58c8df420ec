/*
 * Declares the cached block catalogue behind IBlockConfigService. Initialize must run before any
 * query, since until then the lists are empty and the main block holds default values.
 */
#pragma once
#include "Features/BlockSelection/IBlockConfigService.hpp"
#include "Scripts/Infrastructure/IInitializable.hpp"
#include "Scripts/Modules/ConfigSystem/IConfigService.hpp"

namespace Game::inline BlockSelection {

class BlockConfigService final : public IBlockConfigService, public IInitializable {
 public:
  void Initialize() override;

  // A reference is enough, as Initialize puts a plain block here if the table has none.
  const BlockCachedConfig& GetMainBlockConfig() const override { return _mainBlock; }
  const BlockCachedConfig* GetBlockConfigByID(int id) const override;
  bool HasBlock(int id) const override { return FindBlock(id) != nullptr; }

  // Covers regular blocks alone; the special ones have no such getter and are reached by id or
  // type.
  const std::vector<BlockCachedConfig>& GetAllBlocks() const override { return _blocks; }
  const std::vector<BlockCachedConfig>& GetAllPremiumBlocks() const override { return _premiumBlocks; }

  std::vector<int> GetBlockIDsWithAny(BlockSlotType slot) const override;
  std::vector<int> GetBlockIDsWithAny(BlockRarityType rarity) const override;
  std::vector<int> GetPremiumBlockIDsWithAny(BlockRarityType rarity) const override;
  std::vector<int> GetSpecialBlockIDsWithAny(BlockType type) const override;

 private:
  const BlockCachedConfig* FindBlock(int id) const;

  Inject<IConfigService> _configs;
  BlockCachedConfig _mainBlock{};
  // Handed out by reference and pointer, so they must not change after Initialize.
  std::vector<BlockCachedConfig> _blocks, _specialBlocks, _premiumBlocks;
};

}  // namespace Game::inline BlockSelection
