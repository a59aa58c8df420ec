#pragma once

namespace Game::inline Kinds {

// The models of the train's blocks. Tables hold the names and numbers.
enum class BlockType {
  None = 0,
  Main = 1,
  Block_Wooden_Carriage = 2,
  Block_Garbage_Bin = 3,
  Block_Truck = 4,
  Block_Trailer = 5,
  Block_Metal_Carriage = 6,
  Block_School_Bus = 7,
  Block_Barman = 8,
  Block_Container = 9,
  Block_Electrical_Panel = 10,
  Block_Refrigerator = 11,
  Block_Fire_Truck = 12,
  Block_Armored = 13,
  Block_Thor = 14,
  Block_Gorgon = 15,
};

}  // namespace Game::inline Kinds
