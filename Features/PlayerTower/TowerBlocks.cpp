/*
 * Passes each block its list index for drawing, so it has to run again after the list changes.
 */
#include "Features/PlayerTower/TowerBlocks.hpp"

#include "Features/PlayerTower/Blocks/Block.hpp"

namespace Game::inline PlayerTower {

void TowerBlocks::SetSortingOrder() {
  for (size_t i = 0; i < List.size(); ++i) List[i]->RefreshSortingOrder(int(i));
}

}  // namespace Game::inline PlayerTower
