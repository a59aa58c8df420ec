#pragma once
#include "Scripts/Modules/Progress/BlockData.hpp"

namespace Game::inline BlockSelection {

// Which slots a block has, in any order.
enum class BlockSlotLayoutType {
  None = 0,
  Passenger = 1,
  Weapon = 2,
  WeaponPassenger = 3,
  TwoPassenger = 4,
  ThreePassenger = 5,
};

struct BlockSlotLayout {
  static constexpr BlockSlotLayoutType All[] = {
      BlockSlotLayoutType::Passenger, BlockSlotLayoutType::Weapon, BlockSlotLayoutType::WeaponPassenger,
      BlockSlotLayoutType::TwoPassenger, BlockSlotLayoutType::ThreePassenger};

  // None for slots that are no layout, such as two guns.
  static BlockSlotLayoutType Of(const std::vector<BlockSlotType>& slots);
  static bool Contains(BlockSlotLayoutType layout, BlockSlotType slot);
};

}  // namespace Game::inline BlockSelection
