/*
 * Decides which buffs for the whole tower may be offered at a rarity, and makes the buff once a
 * card was taken. The numbers come from the factory's rows and the conditions from
 * AllTowerBuffKind. A card's rarity index and a buff's LevelIndex are one scale, which is why they
 * can be compared and passed on directly.
 */
#include "Features/Buffs/AllTowerBuffGiveOutService.hpp"

#include "Features/Buffs/AllTowerBuffKinds.hpp"
#include "Scripts/Modules/RewardSystem/CardData.hpp"

namespace Game::inline Buffs {

std::vector<int> AllTowerBuffGiveOutService::GetAvailableBuffsByRarity(int rarityIndex) const {
  std::vector<int> types;
  const bool canRaidersCome = _levelProgressService->CanRaidersCome();
  for (auto* row : _buffFactory->GetTowerBuffs()) {
    // A type listed by the factory must also have an entry among the kinds, whose fields are read
    // at once.
    auto* kind = AllTowerBuffKind::Find(row->allTowerBuffType);
    if (row->IsAvailableAt(rarityIndex) && !IsPicked(kind->type, rarityIndex) &&
        (!kind->needsRaiders || canRaidersCome) &&
        (!kind->isUseful || kind->isUseful(*_towerPersistentDataService, *_pickedBuffs)) &&
        (!kind->isUsefulWith || kind->isUsefulWith(*_runBoosters, kind->type)))
      types.push_back(int(kind->type));
  }
  return types;
}

// For a buff picked at level 2, a kind that replaces earlier picks counts as picked at 0, 1 and 2
// and stays open at 3. Another kind is closed at 2 alone.
bool AllTowerBuffGiveOutService::IsPicked(AllTowerBuffType type, int rarityIndex) const {
  const bool replaces = AllTowerBuffKind::Find(type)->replacesEarlier;
  return std::ranges::any_of(_buffService->GetExistBuffs(), [&](const BuffPtr& buff) {
    return buff->AllTower() && buff->AllTower()->allTowerBuffType == type &&
           (replaces ? buff->RuntimeData->LevelIndex >= rarityIndex
                     : buff->RuntimeData->LevelIndex == rarityIndex);
  });
}

BuffPtr AllTowerBuffGiveOutService::GetBuff(const AllTowerBuffCardData& card) const {
  const AllTowerBuffBalanceConfig* row = _buffFactory->FindTowerBuff(card.buffType());
  if (!row) {
    Log::Gameplay::Error("There is no buff {0} for a card", card.buffType());
    return nullptr;
  }
  if (row->IsAvailableAt(card.rarityIndex)) return _buffFactory->Create(*row, card.rarityIndex);
  Log::Gameplay::Error("Buff {0} is not available for rarity {1}", row->ID(), card.rarityIndex);
  // The error is logged, but the card still yields a buff, at the first level the row has.
  return _buffFactory->Create(*row, row->AvailableLevelIndexes().front());
}

int AllTowerBuffGiveOutService::GetStrategyId(int buffType) const {
  const AllTowerBuffBalanceConfig* row = _buffFactory->FindTowerBuff(AllTowerBuffType(buffType));
  return row ? row->strategyId : CardStrategy::None;
}

}  // namespace Game::inline Buffs
