#pragma once

namespace Game::inline Levels {

// Heights in the world, the same in every level. Drawings of places have their 0 at the roads' back edge.
inline constexpr float RoadsBackEdge = -3;
inline constexpr float UpperRoadHeight = RoadsBackEdge - 0.433f, MiddleRoadHeight = RoadsBackEdge - 0.783f,
                       LowerRoadHeight = RoadsBackEdge - 1.133f;

// Craters, flight floors and the like are measured for roads that lie this much higher, and are lowered by
// it.
inline constexpr float RoadsDrop = 1.2f;

}  // namespace Game::inline Levels
