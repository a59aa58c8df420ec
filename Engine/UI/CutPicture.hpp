#pragma once
#include <span>

#include "Engine/Core/Math.hpp"

namespace Engine {

class DrawList;

// Keeps the points to the left of a line through `point` that runs in `direction`.
struct CutLine {
  Vec2 point, direction;
};

// Adds the triangles of `whole` to a list, without what lies beyond any of the lines. Lines and triangles are
// in the space that `place` leads out of.
void DrawCut(DrawList& list, const DrawList& whole, const Affine& place, std::span<const CutLine> lines);

}  // namespace Engine
