/*
 * Edits and searches the list of blocks in the player's progress, which is the saved form of the
 * train. Blocks are made with free slots, appended, and then filled by replacing a free slot
 * object with the caller's one. The searches share one filter and return shared pointers to the
 * slots themselves, so a change made through a result changes the train. Methods here that change
 * the list or a slot also save, whereas creating a block does not touch the list.
 */
#include "Features/PlayerTower/TowerPersistentDataService.hpp"

#include "Engine/Data/Enum.hpp"

namespace Game::inline PlayerTower {
namespace {

// The class of the slot object follows its type, and the searches rely on this because they pick
// slots by class.
std::shared_ptr<BlockSlotData> MakeFreeSlot(BlockSlotType type) {
  switch (type) {
    case BlockSlotType::Weapon:
      return std::make_shared<BlockWeaponData>();
    case BlockSlotType::Passenger:
      return std::make_shared<PassengerRuntimeData>();
    default:
      throw std::out_of_range("a block can't have a slot of type " + EnumName(type));
  }
}

// All slots of this class that match, in the train's order.
template <class Slot, class Matches>
std::vector<std::shared_ptr<Slot>> Select(const ITowerPersistentDataService::BlocksList& blocks,
                                          Matches matches) {
  // The cast gives null both for an empty pointer and for a slot of another class, so neither
  // reaches the predicate.
  std::vector<std::shared_ptr<Slot>> found;
  for (auto& block : blocks)
    for (auto& slot : block->blockSlots)
      if (auto typed = std::dynamic_pointer_cast<Slot>(slot); typed && matches(*typed))
        found.push_back(std::move(typed));
  return found;
}

// The number must be above None and belong to a member of the enum, so a saved number that names
// no weapon is not taken for a gun.
bool IsGun(BlockWeaponType type) {
  return type > BlockWeaponType::None && MembersOf<BlockWeaponType>().Find(int(type));
}

// An empty result becomes a null pointer, which callers have to expect.
template <class Slots>
typename Slots::value_type First(const Slots& slots) {
  return slots.empty() ? nullptr : slots.front();
}

}  // namespace

std::shared_ptr<BlockData> TowerPersistentDataService::CreateBlockData(const BlockCachedConfig& config,
                                                                       bool isMain) const {
  const BlockDataConfig& row = config.BlockDataConfig;
  auto block = std::make_shared<BlockData>(BlockData{isMain, row.ID, row.RarityType, {}});
  // Slots follow the order of the row: Weapon, Passenger gives a weapon slot at index 0 and a seat
  // at index 1.
  for (BlockSlotType type : row.SlotType) block->blockSlots.push_back(MakeFreeSlot(type));
  return block;
}

void TowerPersistentDataService::SaveBlockData(std::shared_ptr<BlockData> block) {
  _progress->Model().BlocksClassic.list.push_back(std::move(block));
  SaveData();
}

// Makes a loaded train fit to be built, in two passes: bad and surplus main blocks go first, then
// the tail is cut to the allowed length. The result tells whether a main block is left.
bool TowerPersistentDataService::RemoveUnbuildableBlocks() {
  auto& blocks = _progress->Model().BlocksClassic.list;
  bool hasMain = false;
  size_t removed = std::erase_if(blocks, [&](auto& block) {
    if (!CanBeBuilt(*block)) return true;
    // The exchange marks the first main block as seen and returns the old flag. For main, plain,
    // main the first is kept because the flag was false, the second never gets to the exchange,
    // and the third finds true and is removed.
    if (!block->isMain || !std::exchange(hasMain, true)) return false;
    Log::Gameplay::Error("The saved train has a second main block");
    return true;
  });
  // Blocks are cut from the end, so the ones added last are lost first.
  for (; BlocksCount() > MaxBlocksCount; ++removed) {
    Log::Gameplay::Error("The saved train is too long for block {0}", blocks.back()->blockID);
    blocks.pop_back();
  }
  if (removed > 0) SaveData();

  // Asked anew because the cut above may have removed the main block after the flag was set.
  hasMain = std::ranges::any_of(blocks, [](auto& block) { return block->isMain; });
  if (!hasMain) Log::Gameplay::Error("The saved train has no main block");
  return hasMain;
}

// False for a block that must be dropped: a main block without a seat, an empty or unknown slot,
// no config, or too many slots.
bool TowerPersistentDataService::CanBeBuilt(const BlockData& block) const {
  // Tests the pointer too, as this runs before the loop that rejects empty slots.
  auto isSeat = [](auto& slot) { return slot && slot->blockSlotType == BlockSlotType::Passenger; };
  if (block.isMain && std::ranges::none_of(block.blockSlots, isSeat)) {
    Log::Gameplay::Error("The saved main block has no seat for the hero");
    return false;
  }
  for (auto& slot : block.blockSlots)
    if (!slot ||
        !(slot->blockSlotType == BlockSlotType::Weapon || slot->blockSlotType == BlockSlotType::Passenger)) {
      Log::Gameplay::Error("Block {0} of the saved train has a slot of no known type", block.blockID);
      return false;
    }
  const BlockCachedConfig* config = _catalogue->GetBlockConfig(block);
  if (!config) return false;
  // Fewer slots than the kind has are accepted: with three in the config, a saved block with two
  // passes and one with four does not.
  if (block.blockSlots.size() <= config->BlockDataConfig.SlotType.size()) return true;
  Log::Gameplay::Error("Block {0} of the saved train has more slots than its kind", block.blockID);
  return false;
}

// Puts the slot into a free place of the same type. With free seats 0 and 1 in both of two blocks,
// a plain passenger gets block 0, seat 0 and a shooter block 0, seat 1; with toLastBlock they get
// the same seats in block 1.
SlotAddress TowerPersistentDataService::AttachNew(std::shared_ptr<BlockSlotData> slot, bool toLastBlock) {
  auto* passenger = dynamic_cast<const PassengerRuntimeData*>(slot.get());
  bool toLastSlot = passenger && passenger->passengerType == PassengerType::shooter;
  SlotAddress free;
  for (int block = 0; block < BlocksCount(); ++block) {
    // Tested between blocks only, so the block with the first match is still searched to its end,
    // which a shooter needs to get the last seat.
    if (free != SlotAddress() && !toLastBlock) break;
    auto& slots = Blocks()[size_t(block)]->blockSlots;
    for (int i = 0; i < int(slots.size()); ++i) {
      bool isFree = !slots[size_t(i)]->isUsing && slots[size_t(i)]->blockSlotType == slot->blockSlotType;
      // A new block always replaces the earlier find; within the same block only a shooter moves
      // on to a later slot.
      if (isFree && (free.blockDataIndex != block || toLastSlot)) free = {block, i};
    }
  }
  if (free == SlotAddress()) {
    Log::Gameplay::Error("Tower is full!");
    return free;
  }
  slot->isUsing = true;
  // The caller's object takes the place of the free one, so pointers to the old slot no longer
  // lead into the train.
  Blocks()[size_t(free.blockDataIndex)]->blockSlots[size_t(free.slotIndex)] = std::move(slot);
  SaveData();
  return free;
}

// Compares addresses, not contents, so two slots with equal data are told apart and a copy is not
// found.
SlotAddress TowerPersistentDataService::GetExistingSlotAddress(const BlockSlotData& slot) const {
  for (int block = 0; block < BlocksCount(); ++block) {
    auto& slots = Blocks()[size_t(block)]->blockSlots;
    auto found = std::ranges::find(slots, &slot, &std::shared_ptr<BlockSlotData>::get);
    if (found != slots.end()) return {block, int(found - slots.begin())};
  }
  Log::Gameplay::Error("Block enemyIndex not found!");
  return {};
}

// Only the flag changes. The old contents stay in the object until AttachNew puts another one in
// its place.
void TowerPersistentDataService::ClearSlot(BlockSlotData& slot) {
  slot.isUsing = false;
  SaveData();
}

ITowerPersistentDataService::Slots TowerPersistentDataService::GetAllUnusedSlots() const {
  return Select<BlockSlotData>(Blocks(), [](auto& slot) { return !slot.isUsing; });
}

ITowerPersistentDataService::Slots TowerPersistentDataService::GetUnusedSlotsOfType(
    BlockSlotType type) const {
  return Select<BlockSlotData>(Blocks(),
                               [&](auto& slot) { return !slot.isUsing && slot.blockSlotType == type; });
}

ITowerPersistentDataService::Weapons TowerPersistentDataService::GetAllBlockWeapons() const {
  return Select<BlockWeaponData>(Blocks(),
                                 [](auto& slot) { return slot.isUsing && IsGun(slot.BlockWeaponType); });
}

// Each type once, in the order of its first gun: A, B, A gives A, B.
std::vector<BlockWeaponType> TowerPersistentDataService::GetCurrentBlockWeaponTypes() const {
  std::vector<BlockWeaponType> types;
  for (auto& weapon : GetAllBlockWeapons())
    if (!std::ranges::count(types, weapon->BlockWeaponType)) types.push_back(weapon->BlockWeaponType);
  return types;
}

ITowerPersistentDataService::Passengers TowerPersistentDataService::GetCurrentPassengers(
    bool includeMainHero) const {
  return Select<PassengerRuntimeData>(Blocks(), [&](auto& slot) {
    return slot.isUsing && (includeMainHero || slot.passengerType != PassengerType::mainHero);
  });
}

ITowerPersistentDataService::Passengers TowerPersistentDataService::GetAllPassengerByType(
    PassengerType type) const {
  // The hero is left out before the type is compared, so asking for mainHero gives an empty list.
  Passengers passengers = GetCurrentPassengers(false);
  std::erase_if(passengers, [&](auto& passenger) { return passenger->passengerType != type; });
  return passengers;
}

std::shared_ptr<PassengerRuntimeData> TowerPersistentDataService::GetFirstPassengerByType(
    PassengerType type) const {
  return First(GetAllPassengerByType(type));
}

std::shared_ptr<PassengerRuntimeData> TowerPersistentDataService::GetPassenger(
    const PassengerConfigData& config) const {
  Passengers passengers = GetCurrentPassengers(false);
  std::erase_if(passengers, [&](auto& passenger) {
    // Matches the very config object by address; a passenger without a config is dropped before it
    // is read.
    return !passenger->PassengerConfig || passenger->PassengerConfig->ConfigData.get() != &config;
  });
  return First(passengers);
}

}  // namespace Game::inline PlayerTower
