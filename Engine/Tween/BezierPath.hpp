#pragma once
#include <vector>

#include "Engine/Scene/SceneObject.hpp"
#include "Engine/Tween/Tween.hpp"

namespace Engine {

// A cubic curve from the end of the segment before it. It leaves towards `leaving` and arrives from
// `arriving`.
struct BezierSegment {
  Vec2 to, leaving, arriving;
};

// Segments in a row, walked at an even speed. Lengths are measured with ten samples a segment.
class BezierPath {
 public:
  BezierPath() = default;
  BezierPath(Vec2 start, std::vector<BezierSegment> segments);

  float Length() const { return _lengths.back(); }
  Vec2 At(float part) const;  // of the length, from 0 to 1

 private:
  Vec2 PointAt(float sample) const;

  Vec2 _start;
  std::vector<BezierSegment> _segments;
  std::vector<float> _lengths{0};  // from the start to each sample
};

// Moves an object through the world from where it stands, without turning it. With Ease::Linear its speed is
// even.
Tween TweenPath(SceneObject& object, std::vector<BezierSegment> segments, float seconds);

}  // namespace Engine
