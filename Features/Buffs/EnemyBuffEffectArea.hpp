#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Buffs {

// Where effects of buffs are drawn on an enemy.
class EnemyBuffEffectArea final : public Component {
 public:
  Bounds BuffEffectArea;  // in the object's space; set by the template
};

}  // namespace Game::inline Buffs
