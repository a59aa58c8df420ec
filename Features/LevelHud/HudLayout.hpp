#pragma once

namespace Game::inline LevelHud {

// Where the rows at the top of the road stand, in layout pixels.
namespace HudLayout {
inline constexpr float Left = 104, BarWidth = 604;  // of the bars and the map
inline constexpr float RightColumn = 742;           // what stands beside them
}  // namespace HudLayout

}  // namespace Game::inline LevelHud
