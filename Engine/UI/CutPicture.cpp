/*
 * Clips each triangle of a recorded picture against the lines in turn and adds what is left to
 * another list. A convex shape cut by a line stays convex, which is why a fan from its first
 * corner can fill it again.
 */
#include "Engine/UI/CutPicture.hpp"

#include <vector>

#include "Engine/Graphics/DrawList.hpp"

namespace Engine {
namespace {

// Above 0 to the left of the line, below 0 to the right; the direction need not have length 1.
float Side(const CutLine& line, Vec2 p) {
  Vec2 to = p - line.point;
  return line.direction.x * to.y - line.direction.y * to.x;
}

void Cut(std::vector<DrawVertex>& shape, const CutLine& line) {
  std::vector<DrawVertex> kept;
  for (size_t i = 0; i < shape.size(); ++i) {
    const DrawVertex &from = shape[i], &to = shape[(i + 1) % shape.size()];
    float before = Side(line, from.position), after = Side(line, to.position);
    if (before >= 0) kept.push_back(from);
    if ((before >= 0) == (after >= 0)) continue;
    // One side is negative and the other isn't, so the divisor can't be 0. Sides of 3 and -1 give
    // 0.75 of the way.
    float t = before / (before - after);
    kept.push_back({Lerp(from.position, to.position, t), Lerp(from.uv, to.uv, t), from.color});
  }
  shape = std::move(kept);
}

}  // namespace

void DrawCut(DrawList& list, const DrawList& whole, const Affine& place, std::span<const CutLine> lines) {
  std::vector<DrawVertex> shape;
  std::vector<uint32_t> fan;
  for (const DrawList::Call& call : whole.Calls()) {
    list.SetPictureUv(call.pictureUv);
    for (uint32_t i = call.firstIndex; i < call.firstIndex + call.indexCount; i += 3) {
      shape.clear();
      for (uint32_t corner = 0; corner < 3; ++corner)
        shape.push_back(whole.Vertices()[whole.Indices()[i + corner]]);
      for (const CutLine& line : lines) Cut(shape, line);
      fan.clear();
      for (uint32_t corner = 2; corner < shape.size(); ++corner)
        fan.insert(fan.end(), {0, corner - 1, corner});
      // Only after the cuts, since the lines lie in the picture's own space.
      for (DrawVertex& vertex : shape) vertex.position = place.Point(vertex.position);
      list.Triangles(call.texture, call.material, shape, fan);
    }
  }
}

}  // namespace Engine
