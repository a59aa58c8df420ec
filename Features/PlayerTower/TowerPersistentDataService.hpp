/*
 * Gives the rest of the game access to the saved train, held in the progress model and not here.
 * Queries read that list when called, so they see earlier changes at once, saved or not.
 */
#pragma once
#include "Features/PlayerTower/ITowerPersistentDataService.hpp"
#include "Scripts/Modules/Progress/BlocksModel.hpp"

namespace Game::inline PlayerTower {

class TowerPersistentDataService final : public ITowerPersistentDataService {
 public:
  // The model's own list, not a copy; its order gives the block indices used in slot addresses.
  const BlocksList& Blocks() const override { return _progress->Model().BlocksClassic.list; }

  std::shared_ptr<BlockData> CreateBlockData(const BlockCachedConfig& config, bool isMain) const override;
  void SaveBlockData(std::shared_ptr<BlockData> block) override;
  bool RemoveUnbuildableBlocks() override;
  // Needed after a caller changes a block or slot through a returned pointer, since such a change
  // does not save itself.
  void SaveData() override { _progress->SaveData(); }
  void ClearProgress() override { _progress->ClearData(); }

  SlotAddress AttachNew(std::shared_ptr<BlockSlotData> slot, bool toLastBlock) override;
  SlotAddress GetExistingSlotAddress(const BlockSlotData& slot) const override;
  void ClearSlot(BlockSlotData& slot) override;

  Slots GetAllUnusedSlots() const override;
  Slots GetUnusedSlotsOfType(BlockSlotType type) const override;
  Weapons GetAllBlockWeapons() const override;
  std::vector<BlockWeaponType> GetCurrentBlockWeaponTypes() const override;
  Passengers GetCurrentPassengers(bool includeMainHero) const override;
  Passengers GetAllPassengerByType(PassengerType type) const override;
  std::shared_ptr<PassengerRuntimeData> GetFirstPassengerByType(PassengerType type) const override;
  std::shared_ptr<PassengerRuntimeData> GetPassenger(const PassengerConfigData& config) const override;

 private:
  // Changes nothing itself; RemoveUnbuildableBlocks acts on the answer.
  bool CanBeBuilt(const BlockData& block) const;

  Inject<IBlocksProgress> _progress;
  Inject<IBlockConfigService> _catalogue;
};

}  // namespace Game::inline PlayerTower
