#pragma once
#include "Features/BlockSelection/BlockProbabilityService.hpp"
#include "Features/BlockSelection/BlockSlotLayoutProbabilityService.hpp"
#include "Features/BlockSelection/IBlockConfigService.hpp"

namespace Game::inline BlockSelection {

// Draws the blocks that cards offer: first a rarity, then the slots, then a block that has both.
class BlockProbabilityHandler {
 public:
  // The blocks of the two regular cards. With a slot type, those that have such a slot are preferred. An id
  // of 0 is no block: the catalogue has too few.
  std::vector<int> GetBlockIDs(BlockSlotType requiredSlot = BlockSlotType::None);
  // The block of the card that costs an ad, no less rare than those. 0 when there is none.
  int GetPremiumBlockID(const std::vector<int>& offeredIDs, BlockSlotType requiredSlot = BlockSlotType::None);

 private:
  using IDs = std::vector<int>;
  using Layouts = std::vector<BlockSlotLayoutType>;
  struct Card {
    int id = 0;
    BlockRarityType rarity = BlockRarityType::None;
    std::string tag = "[any]";  // how it came about, for the log
  };

  Card DrawCard(BlockRarityType rarity, const IDs& picked, const Layouts& usedLayouts,
                BlockSlotType requiredSlot);
  BlockRarityType DrawPremiumRarity(BlockRarityType minRarity) const;
  BlockSlotLayoutType RollLayout(const BlockSlotLayoutProbabilityService& layouts, const IDs& candidates,
                                 const Layouts& used, BlockSlotType requiredSlot) const;
  BlockSlotLayoutType GetLayout(int id) const;
  IDs WithLayout(IDs ids, BlockSlotLayoutType layout) const;

  Inject<IBlockConfigService> _catalogue;
  Inject<BlockProbabilityService> _rarities;
  Inject<PremiumBlockProbabilityService> _premiumRarities;
  Inject<BlockSlotLayoutProbabilityService> _layouts;
  Inject<PremiumBlockSlotLayoutProbabilityService> _premiumLayouts;
};

}  // namespace Game::inline BlockSelection
