/*
 * Picks block ids for the cards by weighted rolls. A rarity is rolled, then a slot layout among
 * the blocks of that rarity, then a block that has the layout; each step has a fallback for when
 * nothing fits. Every result is reported to the probability services with RecordDrop. Regular and
 * premium cards use separate services, and the premium draw takes the ids already offered as its
 * input.
 */
#include "Features/BlockSelection/BlockProbabilityHandler.hpp"

#include <fmt/format.h>

#include "Engine/Core/Console.hpp"
#include "Scripts/Extensions/CollectionExtensions.hpp"

namespace Game::inline BlockSelection {
namespace {

// GetBlockIDs compares the first two picks, so this can't go below 2.
constexpr int RegularCardsCount = 2;

template <class Kind>
float SumOf(const OrderedMap<Kind, float>& weights) {
  // Negative weights count as 0, so they can't cancel positive ones: -1 and 2 give 2, not 1.
  float sum = 0;
  for (auto& [kind, weight] : weights) sum += std::max(weight, 0.0f);
  return sum;
}

template <class Kind>
Kind GetRandomByWeight(const OrderedMap<Kind, float>& weights) {
  std::vector<float> chances;
  // The chances keep the map's order, because the picked index is used to find the kind again. A
  // negative index means that nothing could be picked.
  for (auto& [kind, weight] : weights) chances.push_back(weight);
  int picked = GameplayTools::Pick(chances, RollWith(World::Current().Dice()));
  if (picked >= 0) return weights.begin()[picked].first;
  if (weights.empty())
    Console::Error("Probabilities are null or empty.");
  else
    Console::Error("Total weight must be greater than 0.");
  return Kind::None;
}

// Leaves the list alone when nothing in it matches.
template <class T, class Matches>
void KeepIfAny(std::vector<T>& list, Matches matches) {
  std::vector<T> kept;
  std::ranges::copy_if(list, std::back_inserter(kept), matches);
  if (!kept.empty()) list = std::move(kept);
}

std::vector<int> Without(std::vector<int> ids, const std::vector<int>& others) {
  std::erase_if(ids, [&](int id) { return Contains(others, id); });
  return ids;
}

}  // namespace

std::vector<int> BlockProbabilityHandler::GetBlockIDs(BlockSlotType requiredSlot) {
  auto weights = _rarities->GetProbability();  // what the first card draws doesn't change them
  IDs picked;
  Layouts usedLayouts;
  std::string log = "  ─── Card selection ────────────────────────────────\n";
  for (int i = 1; i <= RegularCardsCount; ++i) {
    // The earlier picks are excluded from this draw, and their layouts are avoided where possible.
    Card card = DrawCard(GetRandomByWeight(weights), picked, usedLayouts, requiredSlot);
    BlockSlotLayoutType layout = GetLayout(card.id);
    // Records the card's rarity, not the rolled one: they differ when DrawCard had to override it
    // for the slot.
    _rarities->RecordDrop(card.rarity);
    _layouts->RecordDrop(layout);
    picked.push_back(card.id);
    usedLayouts.push_back(layout);
    log += fmt::format("  ► Card {} | {:<12} | ID: {:>4} | slot: {}\n", i, EnumName(card.rarity), card.id,
                       card.tag);
  }
  Log::Gameplay::Debug(log + "  ───────────────────────────────────────────────────");
  // Also true when both ids are 0 because the catalogue has no blocks.
  if (picked[0] == picked[1]) Log::Gameplay::Error("Error in BlockProbabilityHandler");
  return picked;
}

BlockProbabilityHandler::Card BlockProbabilityHandler::DrawCard(BlockRarityType rarity, const IDs& picked,
                                                                const Layouts& usedLayouts,
                                                                BlockSlotType requiredSlot) {
  // If the rolled rarity has no block left besides those picked, this list is empty. RollLayout
  // then returns None, nothing fits, and the fallbacks below take over.
  IDs preferred = Without(_catalogue->GetBlockIDsWithAny(rarity), picked);
  BlockSlotLayoutType layout = RollLayout(*_layouts, preferred, usedLayouts, requiredSlot);
  if (IDs fitting = WithLayout(preferred, layout); !fitting.empty())
    return {GetRandom(fitting), rarity, "[" + EnumName(layout) + "]"};

  if (requiredSlot != BlockSlotType::None) {
    IDs withSlot = Without(_catalogue->GetBlockIDsWithAny(requiredSlot), picked);
    if (!withSlot.empty()) {
      int id = GetRandom(withSlot);
      // The rarity comes from the block itself, so the caller records what was really dealt.
      return {id, _catalogue->GetBlockConfigByID(id)->BlockDataConfig.RarityType,
              "[" + EnumName(requiredSlot) + ", rarity overridden]"};
    }
    Log::Gameplay::Error("BlockProbabilityHandler: no blocks left with required slot {0}", requiredSlot);
  }

  // Last resort: any regular block not yet picked, whatever its rarity or slots.
  return {GetRandom(preferred.empty() ? Without(IDsOf(_catalogue->GetAllBlocks()), picked) : preferred),
          rarity};
}

int BlockProbabilityHandler::GetPremiumBlockID(const std::vector<int>& offeredIDs,
                                               BlockSlotType requiredSlot) {
  IDs all = IDsOf(_catalogue->GetAllPremiumBlocks());
  if (all.empty()) {
    Log::Gameplay::Error("BlockProbabilityHandler: premium block pool is empty");
    return 0;
  }
  auto minRarity = BlockRarityType::None;
  Layouts usedLayouts;
  for (int id : offeredIDs) {
    const BlockCachedConfig* block = _catalogue->GetBlockConfigByID(id);
    // The limit is the highest rarity offered, which relies on the enum rising from None to the
    // rarest. An id without a block leaves the limit as it is.
    if (block) minRarity = std::max(minRarity, block->BlockDataConfig.RarityType);
    usedLayouts.push_back(block ? BlockSlotLayout::Of(block->BlockDataConfig.SlotType)
                                : BlockSlotLayoutType::None);
  }

  BlockRarityType rarity = DrawPremiumRarity(minRarity);
  _premiumRarities->RecordDrop(rarity);
  IDs pool = _catalogue->GetPremiumBlockIDsWithAny(rarity);
  // A guard: DrawPremiumRarity is meant to return only rarities that have premium blocks.
  if (pool.empty()) pool = all;
  BlockSlotLayoutType layout = RollLayout(*_premiumLayouts, pool, usedLayouts, requiredSlot);
  IDs fitting = WithLayout(pool, layout);
  int id = GetRandom(fitting.empty() ? pool : fitting);
  _premiumLayouts->RecordDrop(GetLayout(id));
  Log::Gameplay::Debug(fmt::format("  ► Premium card | {:<12} | ID: {:>4} | slot: [{}] | min rarity: {}",
                                   EnumName(rarity), id, EnumName(layout), EnumName(minRarity)));
  return id;
}

// Works on a copy of the weights and sets to 0 the rarities that are below the limit or have no
// premium block. Weights of 70, 25 and 5 with the limit at the second become 0, 25 and 5, so the
// second now has 25 of 30 chances.
BlockRarityType BlockProbabilityHandler::DrawPremiumRarity(BlockRarityType minRarity) const {
  auto weights = _premiumRarities->GetProbability();
  for (auto& [rarity, weight] : weights)
    if (rarity < minRarity || _catalogue->GetPremiumBlockIDsWithAny(rarity).empty()) weight = 0;
  if (SumOf(weights) > 0) return GetRandomByWeight(weights);

  // The rarest that there is: it isn't below the limit unless all are.
  auto best = BlockRarityType::None;
  for (auto& block : _catalogue->GetAllPremiumBlocks())
    best = std::max(best, block.BlockDataConfig.RarityType);
  return best;
}

BlockSlotLayoutType BlockProbabilityHandler::RollLayout(const BlockSlotLayoutProbabilityService& service,
                                                        const IDs& candidates, const Layouts& used,
                                                        BlockSlotType requiredSlot) const {
  // Each layout is listed once, however many blocks share it: five blocks of one layout and one of
  // another give two entries, so the number of blocks doesn't sway the roll.
  Layouts layouts;
  for (int id : candidates)
    if (auto layout = GetLayout(id); layout != BlockSlotLayoutType::None && !Contains(layouts, layout))
      layouts.push_back(layout);
  // The slot filter must come before the one for used layouts. Say one layout has the slot but is
  // used, and the other is unused but lacks it: this order keeps the first, the reverse would keep
  // the second and lose the slot.
  if (requiredSlot != BlockSlotType::None)
    KeepIfAny(layouts, [&](auto layout) { return BlockSlotLayout::Contains(layout, requiredSlot); });
  // Nothing to roll: there are no candidates, or none of them has a layout.
  if (layouts.empty()) return BlockSlotLayoutType::None;
  KeepIfAny(layouts, [&](auto layout) { return !Contains(used, layout); });

  auto weights = service.GetProbability(layouts);
  // Checked first, as GetRandomByWeight would log an error and return None if all the weights were
  // 0.
  if (SumOf(weights) > 0) return GetRandomByWeight(weights);
  Log::Gameplay::Warn(
      "BlockProbabilityHandler: all slot layout weights are zero for {0} available layouts — picking "
      "uniformly",
      layouts.size());
  return GetRandom(layouts);
}

// An id without a block, such as 0, gives None.
BlockSlotLayoutType BlockProbabilityHandler::GetLayout(int id) const {
  const BlockCachedConfig* block = _catalogue->GetBlockConfigByID(id);
  return block ? BlockSlotLayout::Of(block->BlockDataConfig.SlotType) : BlockSlotLayoutType::None;
}

// With None as the layout it keeps the blocks that have no layout, so they can still be drawn.
BlockProbabilityHandler::IDs BlockProbabilityHandler::WithLayout(IDs ids, BlockSlotLayoutType layout) const {
  std::erase_if(ids, [&](int id) { return GetLayout(id) != layout; });
  return ids;
}

}  // namespace Game::inline BlockSelection
