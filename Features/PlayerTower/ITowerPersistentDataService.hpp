#pragma once
#include "Features/BlockSelection/IBlockConfigService.hpp"
#include "Scripts/Modules/Progress/BlockData.hpp"

namespace Game::inline PlayerTower {

// The most blocks that a train can have. It has an anchor for each.
constexpr int MaxBlocksCount = 5;

// Where a slot stands on the train: -1, -1 is nowhere.
struct SlotAddress {
  int blockDataIndex = -1;
  int slotIndex = -1;

  bool operator==(const SlotAddress&) const = default;
};

// The train of the run as it is saved: blocks from old to new, the first one with the hero, and in each its
// slots. Whatever stands on the train holds the very slot object that lies here. Changes are saved at once.
class ITowerPersistentDataService {
 public:
  using BlocksList = std::vector<std::shared_ptr<BlockData>>;
  using Slots = std::vector<std::shared_ptr<BlockSlotData>>;
  using Weapons = std::vector<std::shared_ptr<BlockWeaponData>>;
  using Passengers = std::vector<std::shared_ptr<PassengerRuntimeData>>;

  virtual ~ITowerPersistentDataService() = default;

  virtual const BlocksList& Blocks() const = 0;
  int BlocksCount() const { return int(Blocks().size()); }
  int PossibleBlocksCount() const { return MaxBlocksCount; }
  bool IsMaxBlocksCount() const { return BlocksCount() >= MaxBlocksCount; }

  // A new block with free slots. It joins the train by SaveBlockData.
  virtual std::shared_ptr<BlockData> CreateBlockData(const BlockCachedConfig& config, bool isMain) const = 0;
  virtual void SaveBlockData(std::shared_ptr<BlockData> block) = 0;
  // Takes out what can't be built any more, with an error each. False when no main block is left. Called
  // before a saved train is built.
  virtual bool RemoveUnbuildableBlocks() = 0;
  virtual void SaveData() = 0;
  // Doesn't save: the main block that follows does.
  virtual void ClearProgress() = 0;

  // Seats somebody in the first block that has a free slot of that type, or in the last one. The slot's
  // object takes the place of the free one. Without room it is an error, and nothing changes.
  virtual SlotAddress AttachNew(std::shared_ptr<BlockSlotData> slot, bool toLastBlock) = 0;
  virtual SlotAddress GetExistingSlotAddress(const BlockSlotData& slot) const = 0;
  // The slot keeps what its last guest left.
  virtual void ClearSlot(BlockSlotData& slot) = 0;

  virtual Slots GetAllUnusedSlots() const = 0;
  virtual Slots GetUnusedSlotsOfType(BlockSlotType type) const = 0;
  bool HasWeaponSlots() const { return !GetUnusedSlotsOfType(BlockSlotType::Weapon).empty(); }
  bool HasPassengerSlots() const { return PassengerSlotsCount() > 0; }
  int PassengerSlotsCount() const { return int(GetUnusedSlotsOfType(BlockSlotType::Passenger).size()); }

  virtual Weapons GetAllBlockWeapons() const = 0;
  virtual std::vector<BlockWeaponType> GetCurrentBlockWeaponTypes() const = 0;  // each once
  bool HasWeapon(BlockWeaponType type) const {
    const std::vector<BlockWeaponType> types = GetCurrentBlockWeaponTypes();
    return std::find(types.begin(), types.end(), type) != types.end();
  }
  bool HasWeapons() const { return !GetAllBlockWeapons().empty(); }

  virtual Passengers GetCurrentPassengers(bool includeMainHero) const = 0;
  bool HasPassengers() const { return PassengersCount() > 0; }
  int PassengersCount() const { return int(GetCurrentPassengers(false).size()); }

  // These leave out the hero. Nothing when there is nobody.
  virtual Passengers GetAllPassengerByType(PassengerType type) const = 0;
  virtual std::shared_ptr<PassengerRuntimeData> GetFirstPassengerByType(PassengerType type) const = 0;
  virtual std::shared_ptr<PassengerRuntimeData> GetPassenger(const PassengerConfigData& config) const = 0;
};

}  // namespace Game::inline PlayerTower
