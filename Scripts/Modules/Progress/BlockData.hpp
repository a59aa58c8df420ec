#pragma once
#include <memory>

#include "Scripts/Game.hpp"
#include "Scripts/Modules/Kinds/BlockRarityType.hpp"
#include "Scripts/Modules/Kinds/BlockWeaponType.hpp"
#include "Scripts/Modules/Kinds/HeroLook.hpp"
#include "Scripts/Modules/Kinds/PassengerType.hpp"
#include "Scripts/Modules/Progress/PassengerConfig.hpp"

namespace Engine {
class DataReader;
struct DataWriter;
}  // namespace Engine

namespace Game::inline Progress {

enum class BlockSlotType {
  None = 0,
  Weapon = 1,
  Passenger = 2,
};

// A slot of a block, used or free: a BlockWeaponData or a PassengerRuntimeData. What stands in the scene
// holds the very object that is saved.
struct BlockSlotData {
  enum BlockSlotType blockSlotType = BlockSlotType::None;
  bool isUsing = false;

  virtual ~BlockSlotData() = default;
};
BOOST_DESCRIBE_STRUCT(BlockSlotData, (), (blockSlotType, isUsing))

struct BlockWeaponData : BlockSlotData {
  enum BlockWeaponType BlockWeaponType = BlockWeaponType::None;
  bool isEnemy = false;

  BlockWeaponData() { blockSlotType = BlockSlotType::Weapon; }
};
BOOST_DESCRIBE_STRUCT(BlockWeaponData, (BlockSlotData), (BlockWeaponType, isEnemy))

struct PassengerRuntimeData : BlockSlotData {
  std::optional<std::string> passengerConfigId;
  enum PassengerType passengerType = PassengerType::none;
  float mysteriousDamageBonusPercent = 0;
  std::optional<HeroLook> passengerLook;                    // only of those who are drawn like the hero
  std::shared_ptr<struct PassengerConfig> PassengerConfig;  // found anew by its id, never saved

  PassengerRuntimeData() { blockSlotType = BlockSlotType::Passenger; }
};
BOOST_DESCRIBE_STRUCT(PassengerRuntimeData, (BlockSlotData),
                      (passengerConfigId, passengerType, mysteriousDamageBonusPercent, passengerLook))

// One block of the saved train.
struct BlockData {
  bool isMain = false;  // the locomotive; its id means nothing
  int blockID = 0;
  BlockRarityType rarity = BlockRarityType::None;
  std::vector<std::shared_ptr<BlockSlotData>> blockSlots;
};
BOOST_DESCRIBE_STRUCT(BlockData, (), (isMain, blockID, rarity, blockSlots))

// A slot is read back as the class that its "blockSlotType" names.
void ReadData(const DataReader& from, std::shared_ptr<BlockSlotData>& slot);
void WriteData(DataWriter& to, const std::shared_ptr<BlockSlotData>& slot);

}  // namespace Game::inline Progress
