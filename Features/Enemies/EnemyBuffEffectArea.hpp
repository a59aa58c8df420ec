#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Enemies {

// Where effects of buffs are drawn on an enemy.
class EnemyBuffEffectArea final : public Component {
 public:
  // ---- set by the template
  Bounds BuffEffectArea;  // seen from the object's place; it doesn't turn with it
  bool IsEffectSmall = false;
  bool IsEffectCustomSortingOrder = false;
  int BuffEffectSortingOrder = 0;
};

}  // namespace Game::inline Enemies
