#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Levels {

class BattleFlagView;

// A flag for battles to use, still inactive. Scenery needs two: the last battle's stays up during the next
// one.
BattleFlagView& AddBattleFlag(SceneObject& scenery);

}  // namespace Game::inline Levels
