/*
 * Turns slot addresses into the views of the train in the scene and keeps those views in step when
 * blocks or guests come and go. It stores no views itself: they hang on the tower found through
 * the holder, so a changed tower is picked up on the next call.
 */
#pragma once
#include "Features/PlayerTower/IBlocksViewFactory.hpp"
#include "Features/PlayerTower/ITowerViewService.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"

namespace Game {
inline namespace Weapons {
class IWeaponsRuntimeController;
}

inline namespace PlayerTower {

class TowerViewService final : public ITowerViewService {
 public:
  void DestroyTowerView() override;
  Block* CreateBlockView(const BlockCachedConfig& config, std::shared_ptr<BlockData> blockData, bool isMain,
                         bool withAnimation) override;

  // Null when the address does not exist, as with GetBlock; the pointer does not own the view.
  BlockSlotView* GetSlot(SlotAddress address) override;
  Block* GetBlock(int blockIndex) override;
  void AttachToTower(SlotAddress address, Component& slotObject,
                     std::shared_ptr<BlockSlotData> slotData) override;
  void DetachFromTower(SlotAddress address) override;

  std::vector<WeaponBlockSlotView*> GetAllWeaponViews() override;
  std::vector<BlockPassengerView*> GetAllPassengerViews() override;
  WeaponBlockSlotView* GetBlockWeaponView(BlockWeaponType type) override;
  BlockSlotView* GetEmptySlotView(BlockSlotType type) override;

 private:
  // These helpers use only what they are given, no service.
  static void Seat(Tower& tower, bool withAnimation);
  static void FitToBlocks(Tower& tower);
  static void CreateSlotViews(Block& block);
  std::vector<BlockSlotView*> AllSlots() const;

  Inject<IBlocksViewFactory> _blocksViewFactory;
  Inject<ITowerHolder> _towerHolder;
  // May be empty, so each use has to test it first.
  InjectIfBound<IWeaponsRuntimeController> _weaponsRuntimeController;
};

}  // namespace PlayerTower
}  // namespace Game
