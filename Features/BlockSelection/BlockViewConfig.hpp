#pragma once
#include <string_view>

#include "Scripts/Modules/Kinds/BlockType.hpp"

namespace Game::inline BlockSelection {

// The pictures of one model, by name.
struct BlockViewConfig {
  BlockType Type;
  std::string_view Sprite;
  std::string_view passengerAttaching = "train-slot-seat";  // the icon of a free seat
  std::string_view weaponAttaching = "train-slot-mount";    // and of a free gun mount

  // Nothing for a model without pictures.
  static const BlockViewConfig* Find(BlockType type);
};

}  // namespace Game::inline BlockSelection
