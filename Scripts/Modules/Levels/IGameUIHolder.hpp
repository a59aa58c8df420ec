#pragma once
#include "Scripts/Game.hpp"

namespace Game {
inline namespace LevelHud {
class KestrowGamePanel;
}

inline namespace Levels {
class FinalCurtainUI;
class KestrowPreLevelPanel;

// The windows that live as long as the game's scene.
struct IGameUIHolder {
  Ref<KestrowPreLevelPanel> PreLevelPanel;  // the lobby
  Ref<KestrowGamePanel> GamePanel;          // the road
  Ref<FinalCurtainUI> FinalCurtain;         // between the two
};

}  // namespace Levels
}  // namespace Game
