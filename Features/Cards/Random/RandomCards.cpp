/*
 * Settles what a random card has left open: a wagon drawn by the weight of its rarity, or a step
 * for one of the train's guns. For guns the choice lies in the target service, which lists and
 * sorts; the builder only takes the head. A false result means there was nothing to give, and the
 * card is then unchanged.
 */
#include "Features/Cards/Random/RandomCards.hpp"

#include "Scripts/Extensions/CollectionExtensions.hpp"

namespace Game::inline Cards {

bool RandomBlockBuilder::TryBuild(RandomBlockCardData& card) {
  if (_train->IsMaxBlocksCount()) return false;
  std::vector<float> weights;
  std::vector<BlockRarityType> rarities;
  for (auto& [rarity, weight] : _rarities->GetProbability())
    if (weight > 0) rarities.push_back(rarity), weights.push_back(weight);
  if (rarities.empty()) return false;
  BlockRarityType rarity = rarities[size_t(GameplayTools::GetRandomWeightedIndex(weights))];
  _rarities->RecordDrop(rarity);
  std::vector<int> blocks = _catalogue->GetBlockIDsWithAny(rarity);
  if (blocks.empty()) return false;
  card.inTypeIndex = GetRandom(blocks);
  // The enum stands one above the card's index: a rarity of value 1 gives rarityIndex 0.
  card.rarityIndex = int(rarity) - 1;
  return true;
}

std::vector<WeaponRewardTargetService::Target> WeaponRewardTargetService::GetAvailableTargets() const {
  std::vector<Target> targets;
  // A new gun needs both a free choice and a free mount, so 2 choices left with 1 mount list 1 new
  // gun.
  int mounts = std::min(_weapons->RemainingWeaponSlots(),
                        int(_train->GetUnusedSlotsOfType(BlockSlotType::Weapon).size()));
  for (BlockWeaponType type : _weapons->UnselectedWeaponTypes())
    if (int(targets.size()) < mounts) targets.push_back({type, 0});
  // Each higher level is a target of its own; a gun at the highest adds none.
  for (BlockWeaponType type : _train->GetCurrentBlockWeaponTypes())
    for (int level = _evolutions->GetWeaponEvoLevelIndex(type) + 1;
         level <= IBlockWeaponEvoService::MaxEvoLevelIndex; ++level)
      targets.push_back({type, level});
  // Stable, so guns of equal level keep the order in which they were listed.
  std::ranges::stable_sort(targets, {}, &Target::level);
  return targets;
}

bool RandomEvoluteWeaponBuilder::TryBuild(RandomEvoluteWeaponCardData& card) {
  std::vector<WeaponRewardTargetService::Target> targets = _targets->GetAvailableTargets();
  if (targets.empty()) return false;
  card.inTypeIndex = int(targets.front().type);
  card.rarityIndex = targets.front().level;
  return true;
}

}  // namespace Game::inline Cards
