/*
 * Keeps what the chip give-out remembers between calls: one draw over the guns, a separate draw
 * over the chips of each gun, and two lists of chips to leave out. The lists are cleared
 * separately, so a chip that was only shown can come back while one marked as used stays out. The
 * current guns and the level are asked for anew at each count.
 */
#pragma once
#include "Features/Buffs/BuffFactory.hpp"
#include "Features/Buffs/IBlockWeaponCardGiveOutService.hpp"
#include "Features/Infrastructure/ListIndexesRerollHandler.hpp"
#include "Features/PlayerTower/ITowerPersistentDataService.hpp"
#include "Scripts/Modules/Levels/ILevelProgressService.hpp"
#include "Scripts/Modules/Progress/BattleModel.hpp"

namespace Game::inline Buffs {

class BlockWeaponCardGiveOutService final : public IBlockWeaponCardGiveOutService {
 public:
  std::vector<int> GetCandidates(BlockWeaponType type, int rarityIndex) const override;
  int AvailableChipsCount(int rarityIndex) const override;
  std::vector<int> GetWeaponTypesWithChips(int rarityIndex) const override;
  // Takes the card by reference because the draw fills in its negative indexes; those already set
  // are kept.
  BuffPtr GetChipBuff(BlockWeaponBuffCardData& card) override;

  void MarkChipAsUsed(BlockWeaponType type, int buffIndex) override;
  void ResetShown() override { _shownChips.clear(); }
  void ResetUsedChips() override { _usedChips.clear(); }

  void CaptureInto(CardsRunState& state) const override;
  void RestoreFrom(const CardsRunState& state) override;

 private:
  Inject<BuffFactory> _buffFactory;
  InGame<ITowerPersistentDataService> _towerPersistentDataService;
  InGame<ILevelProgressService> _levelProgressService;

  ListIndexesRerollHandler _weaponTypesReroll;
  OrderedMap<int, ListIndexesRerollHandler> _chipsReroll;  // by gun, as the lists below
  CardsRunState::Lists _usedChips, _shownChips;
};

}  // namespace Game::inline Buffs
