#pragma once
#include "Engine/Scene/SceneObject.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline PlayerTower {

class Block;

// The blocks of a train in the order in which they joined it, the same as in the save.
class TowerBlocks final : public Component {
 public:
  std::vector<Ref<Block>> List;

  // Newer blocks are drawn in front of older ones.
  void SetSortingOrder();
  void RefreshSortingOrder() { SetSortingOrder(); }
};

}  // namespace Game::inline PlayerTower
