#pragma once
#include "Scripts/Game.hpp"

namespace Game {
inline namespace Levels {
class BattleFlagView;
}

inline namespace Battle {

// A flag for battles to use, still inactive. Scenery needs two: the last battle's stays up during the next
// one.
BattleFlagView& AddBattleFlag(SceneObject& scenery);

}  // namespace Battle
}  // namespace Game
