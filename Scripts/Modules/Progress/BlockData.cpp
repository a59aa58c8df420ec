/*
 * Reads and writes block slots through pointers to their base class. Reading chooses the class by
 * the stored type, writing by the object's real class, so the two must agree for a slot to come
 * back whole.
 */
#include "Scripts/Modules/Progress/BlockData.hpp"

#include "Engine/Data/Json.hpp"

namespace Game::inline Progress {
namespace {

// Slot has to be the final class, as ReadData fills the members of the type it is given.
template <class Slot>
std::shared_ptr<BlockSlotData> ReadSlot(const DataReader& from) {
  auto slot = std::make_shared<Slot>();
  ReadData(from, *slot);
  return slot;
}

}  // namespace

void ReadData(const DataReader& from, std::shared_ptr<BlockSlotData>& slot) {
  if (from.IsNull()) return slot.reset();
  // A slot without the member stays None and is read as a plain BlockSlotData.
  auto type = BlockSlotType::None;
  if (auto member = from.Find("blockSlotType")) ReadData(*member, type);
  slot = type == BlockSlotType::Weapon      ? ReadSlot<BlockWeaponData>(from)
         : type == BlockSlotType::Passenger ? ReadSlot<PassengerRuntimeData>(from)
                                            : ReadSlot<BlockSlotData>(from);
}

void WriteData(DataWriter& to, const std::shared_ptr<BlockSlotData>& slot) {
  if (!slot)
    to.text += "null";
  else if (auto weapon = dynamic_cast<const BlockWeaponData*>(slot.get()))
    WriteData(to, *weapon);
  else if (auto passenger = dynamic_cast<const PassengerRuntimeData*>(slot.get()))
    WriteData(to, *passenger);
  else
    WriteData(to, *slot);
}

}  // namespace Game::inline Progress
