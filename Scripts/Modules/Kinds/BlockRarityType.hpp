#pragma once

namespace Game::inline Kinds {

enum class BlockRarityType {
  None = 0,
  Common = 1,
  Rare = 2,
  Epic = 3,
  Legendary = 4,
};

}  // namespace Game::inline Kinds
