/*
 * Hands out chips for gun cards in two draws: first a gun of the current train that still has a
 * chip to offer, then one chip of that gun. GetCandidates is the filter behind both the counts and
 * the draws, so they agree on what is left. A drawn chip goes on the shown list and stays out of
 * later draws until ResetShown; one marked as used stays out until ResetUsedChips. The draws and
 * both lists can be copied to and from a CardsRunState.
 */
#include "Features/Buffs/BlockWeaponCardGiveOutService.hpp"

#include "Features/Buffs/BlockWeaponChips.hpp"
#include "Scripts/Modules/RewardSystem/CardData.hpp"

namespace Game::inline Buffs {
namespace {

bool Has(const CardsRunState::Lists& lists, int type, int chip) {
  const std::vector<int>* chips = lists.Find(type);
  return chips && std::ranges::count(*chips, chip) > 0;
}

// Leaves the number as it is when there is nothing to draw from.
bool Draw(ListIndexesRerollHandler& reroll, std::vector<int> candidates, int& drawn) {
  if (candidates.empty()) return false;
  reroll.Reinitialize(std::move(candidates));
  drawn = reroll.Draw();
  return true;
}

}  // namespace

// The numbers returned are positions in the factory's list for this gun. The used and shown lists
// hold the same positions, so they keep their meaning only while that list keeps its order. A
// negative rarity lets any rarity through.
std::vector<int> BlockWeaponCardGiveOutService::GetCandidates(BlockWeaponType type, int rarityIndex) const {
  std::vector<int> candidates;
  const BuffFactory::Chips& chips = _buffFactory->GetChips(type);
  const bool canRaidersCome = _levelProgressService->CanRaidersCome();
  // Find needs no null check here, because the factory lists only rows that have an entry among
  // the chips.
  for (int i = 0; i < int(chips.size()); ++i)
    if ((canRaidersCome || !BlockWeaponChips::Find(*chips[size_t(i)])->needsRaiders) &&
        (rarityIndex < 0 || chips[size_t(i)]->rarityIndex == rarityIndex) && !Has(_usedChips, int(type), i) &&
        !Has(_shownChips, int(type), i))
      candidates.push_back(i);
  return candidates;
}

int BlockWeaponCardGiveOutService::AvailableChipsCount(int rarityIndex) const {
  size_t count = 0;
  for (BlockWeaponType type : _towerPersistentDataService->GetCurrentBlockWeaponTypes())
    count += GetCandidates(type, rarityIndex).size();
  return int(count);
}

std::vector<int> BlockWeaponCardGiveOutService::GetWeaponTypesWithChips(int rarityIndex) const {
  std::vector<int> types;
  for (BlockWeaponType type : _towerPersistentDataService->GetCurrentBlockWeaponTypes())
    if (!GetCandidates(type, rarityIndex).empty()) types.push_back(int(type));
  return types;
}

BuffPtr BlockWeaponCardGiveOutService::GetChipBuff(BlockWeaponBuffCardData& card) {
  // These are references into the card, so what is drawn is written back to it, and a second call
  // with the same card rebuilds the same buff without drawing.
  int &gun = card.inTypeIndex, &chip = card.buffIndex;
  if (gun < 0) Draw(_weaponTypesReroll, GetWeaponTypesWithChips(card.rarityIndex), gun);
  if (gun >= 0 && chip < 0 &&
      Draw(_chipsReroll[gun], GetCandidates(BlockWeaponType(gun), card.rarityIndex), chip))
    _shownChips[gun].push_back(chip);

  // If no gun could be drawn, gun is still negative. The factory then gives an empty list, and the
  // call ends in the error and nullptr.
  const BuffFactory::Chips& chips = _buffFactory->GetChips(BlockWeaponType(gun));
  if (chip >= 0 && chip < int(chips.size())) return _buffFactory->Create(*chips[size_t(chip)]);
  Log::Gameplay::Error("No chip is left for a card of rarity {0}", card.rarityIndex);
  return nullptr;
}

void BlockWeaponCardGiveOutService::MarkChipAsUsed(BlockWeaponType type, int buffIndex) {
  if (!Has(_usedChips, int(type), buffIndex)) _usedChips[int(type)].push_back(buffIndex);
}

void BlockWeaponCardGiveOutService::CaptureInto(CardsRunState& state) const {
  state.blockWeaponTypesChipRerollUsed = _weaponTypesReroll.UsedIndexes();
  state.chipBuffsRerollUsed.clear();
  for (auto& [type, reroll] : _chipsReroll) state.chipBuffsRerollUsed[type] = reroll.UsedIndexes();
  state.usedChips = _usedChips;
  state.shownChips = _shownChips;
}

void BlockWeaponCardGiveOutService::RestoreFrom(const CardsRunState& state) {
  _weaponTypesReroll.RestoreUsedIndexes(state.blockWeaponTypesChipRerollUsed);
  // Cleared first, so that guns absent from the state don't keep their earlier draws.
  _chipsReroll.clear();
  for (auto& [type, used] : state.chipBuffsRerollUsed) _chipsReroll[type].RestoreUsedIndexes(used);
  _usedChips = state.usedChips;
  _shownChips = state.shownChips;
}

}  // namespace Game::inline Buffs
