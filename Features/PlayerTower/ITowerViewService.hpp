#pragma once
#include "Features/PlayerTower/Blocks/BlockSlotView.hpp"
#include "Features/PlayerTower/ITowerPersistentDataService.hpp"

namespace Game::inline PlayerTower {

class Block;

// Keeps the train in the scene like the one that is saved.
class ITowerViewService {
 public:
  virtual ~ITowerViewService() = default;

  virtual void DestroyTowerView() = 0;
  // Slides in right above the chassis and lifts all others.
  virtual Block* CreateBlockView(const BlockCachedConfig& config, std::shared_ptr<BlockData> blockData,
                                 bool isMain, bool withAnimation) = 0;

  // These log an error and give nothing for an address that the train doesn't have.
  virtual BlockSlotView* GetSlot(SlotAddress address) = 0;
  virtual Block* GetBlock(int blockIndex) = 0;

  // Puts a BlockWeapon or a BlockPassengerView into its slot.
  virtual void AttachToTower(SlotAddress address, Component& slotObject,
                             std::shared_ptr<BlockSlotData> slotData) = 0;
  // Destroys who is in the slot. The slot keeps its data.
  virtual void DetachFromTower(SlotAddress address) = 0;

  virtual std::vector<WeaponBlockSlotView*> GetAllWeaponViews() = 0;  // those with a weapon
  virtual std::vector<BlockPassengerView*> GetAllPassengerViews() = 0;
  virtual WeaponBlockSlotView* GetBlockWeaponView(BlockWeaponType type) = 0;
  virtual BlockSlotView* GetEmptySlotView(BlockSlotType type) = 0;  // used ones count, too
};

}  // namespace Game::inline PlayerTower
