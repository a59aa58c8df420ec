#pragma once
#include "Features/BlockSelection/BlockProbabilityHandler.hpp"
#include "Features/Buffs/IAllTowerBuffGiveOutService.hpp"
#include "Features/Buffs/IBlockWeaponCardGiveOutService.hpp"
#include "Features/Buffs/IBlockWeaponEvoService.hpp"
#include "Features/Infrastructure/ListIndexesRerollHandler.hpp"
#include "Features/Weapons/Block/IBlockWeaponService.hpp"
#include "Scripts/Modules/RewardSystem/CardData.hpp"

namespace Game::inline Cards {

// Turns cards of which only the type and the rarity are known into certain ones, and avoids those that came
// lately. Passengers and boosters stay as they are.
class CardsRerollHandler final {
 public:
  using Used = OrderedMap<int, std::vector<int>>;  // by card type, as saves have it

  // All candidates, and nothing has come yet.
  void Initialize();
  // What the next cards of this type are drawn from.
  void SetCandidates(CardType type, std::vector<int> items) { _pools[type].Reinitialize(std::move(items)); }
  void SetBlocksOnlyWith(BlockSlotType slot) {
    SetCandidates(CardType::Block, _catalogue->GetBlockIDsWithAny(slot));
  }
  void SetBlocksOnlyWith(BlockRarityType rarity) {
    SetCandidates(CardType::Block, _catalogue->GetBlockIDsWithAny(rarity));
  }
  // Draws the wagons of one offer.
  void SetupForBlocks(BlockSlotType requiredSlot);

  // Others in the place of these.
  CardList Reroll(const CardList& cards);
  CardPtr Reroll(const CardPtr& card) { return Reroll(CardList{card}).front(); }

  Used CaptureUsed() const;
  void RestoreUsed(const Used& used);

 private:
  CardPtr BuildRerolledCard(const CardData& source, int newIndex);
  int RarityOf(const CardData& card) const;

  Inject<IBlockConfigService> _catalogue;
  Inject<BlockProbabilityHandler> _blocks;
  Inject<ITowerPersistentDataService> _train;
  Inject<IBlockWeaponService> _weapons;
  Inject<IBlockWeaponEvoService> _evolutions;
  Inject<IAllTowerBuffGiveOutService> _buffs;
  Inject<IBlockWeaponCardGiveOutService> _chips;
  OrderedMap<CardType, ListIndexesRerollHandler> _pools;
};

}  // namespace Game::inline Cards
