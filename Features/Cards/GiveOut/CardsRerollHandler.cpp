/*
 * Gives cards their items from a pool for each card type, and each pool keeps track of what it has
 * used. After Initialize, callers narrow a type with SetCandidates or SetupForBlocks and then call
 * Reroll, which also works out the rarity of each new card. CaptureUsed and RestoreUsed carry the
 * used items through a save.
 */
#include "Features/Cards/GiveOut/CardsRerollHandler.hpp"

namespace Game::inline Cards {

void CardsRerollHandler::Initialize() {
  std::vector<int> weapons;
  for (BlockWeaponType type : _weapons->AvailableWeaponTypes()) weapons.push_back(int(type));
  // The passenger pools start empty, so their candidates have to be set before a draw, as
  // CardsGiveOutService::Draw does.
  _pools = {
      {CardType::Block, ListIndexesRerollHandler(IDsOf(_catalogue->GetAllBlocks()))},
      {CardType::PremiumBlock, ListIndexesRerollHandler(IDsOf(_catalogue->GetAllPremiumBlocks()))},
      {CardType::BlockWeapon, ListIndexesRerollHandler(weapons)},
      {CardType::AllTowerBuff, ListIndexesRerollHandler(_buffs->GetAvailableBuffsByRarity(0))},
      {CardType::Currency, ListIndexesRerollHandler(std::vector{int(CurrencyType::XP)})},
      {CardType::BlockWeaponBuff, ListIndexesRerollHandler(_chips->GetWeaponTypesWithChips())},
      {CardType::PassengerBuff, ListIndexesRerollHandler()},
      {CardType::PassengerAbilityBuff, ListIndexesRerollHandler()},
  };
}

void CardsRerollHandler::SetupForBlocks(BlockSlotType requiredSlot) {
  std::vector<int> ids = _blocks->GetBlockIDs(requiredSlot);
  SetCandidates(CardType::Block, ids);
  // The premium pool gets a single candidate, picked with the plain ids of this offer at hand.
  if (!_catalogue->GetAllPremiumBlocks().empty())
    SetCandidates(CardType::PremiumBlock, {_blocks->GetPremiumBlockID(ids, requiredSlot)});
}

// All cards of one type are drawn together, so that none comes twice.
CardList CardsRerollHandler::Reroll(const CardList& cards) {
  CardList rerolled = cards;
  for (auto& [type, pool] : _pools) {
    // These point into `rerolled`, so that list must not grow inside the loop. Cards of a type
    // without a pool are never collected and come back unchanged.
    std::vector<CardPtr*> places;
    std::vector<int> items;
    for (CardPtr& card : rerolled)
      if (card->cardType() == type) places.push_back(&card), items.push_back(card->inTypeIndex);
    if (places.empty()) continue;
    items = pool.Reroll(std::move(items));
    // The pool has to give back an item for each place. New card objects are put in, so the
    // caller's list keeps its old ones.
    for (size_t i = 0; i < places.size(); ++i) *places[i] = BuildRerolledCard(**places[i], items[i]);
  }
  return rerolled;
}

// Only type and rarity are taken over from the old card. Whatever else a card needs, such as a
// chip's `buffInstance`, has to be set afterwards.
CardPtr CardsRerollHandler::BuildRerolledCard(const CardData& source, int newIndex) {
  CardPtr card = CardDataFactory::CreateCard(source.cardType(), newIndex, source.rarityIndex);
  card->rarityIndex = RarityOf(*card);
  return card;
}

int CardsRerollHandler::RarityOf(const CardData& card) const {
  switch (card.cardType()) {
    case CardType::Block:
    case CardType::PremiumBlock: {
      const BlockCachedConfig* block = _catalogue->GetBlockConfigByID(card.inTypeIndex);
      // The block's rarity is shifted down by one to get the card's index. An id that the
      // catalogue doesn't have gives 0.
      return block ? int(block->BlockDataConfig.RarityType) - 1 : 0;
    }
    case CardType::BlockWeapon: {
      auto type = BlockWeaponType(card.inTypeIndex);
      // A gun that the train lacks has rarity 0, a mounted one the level it would reach: level
      // index 1 gives 2.
      if (!_train->HasWeapon(type)) return 0;
      return _evolutions->GetWeaponEvoLevelIndex(type) + 1;
    }
    default:
      return card.rarityIndex;
  }
}

CardsRerollHandler::Used CardsRerollHandler::CaptureUsed() const {
  Used used;
  for (auto& [type, pool] : _pools) used[int(type)] = pool.UsedIndexes();
  return used;
}

void CardsRerollHandler::RestoreUsed(const Used& used) {
  // Types that the save doesn't have keep their pools as they are.
  for (auto& [type, pool] : _pools)
    if (const std::vector<int>* items = used.Find(int(type))) pool.RestoreUsedIndexes(*items);
}

}  // namespace Game::inline Cards
