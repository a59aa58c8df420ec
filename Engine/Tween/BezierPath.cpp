/*
 * Moves an object along joined cubic curves at an even speed. The constructor measures the curves
 * in short straight steps and sums up their lengths; At searches this table for the length to be
 * walked and lets PointAt compute the place on the curve.
 */
#include "Engine/Tween/BezierPath.hpp"

namespace Engine {
namespace {

constexpr size_t SamplesPerSegment = 10;

class PathTween final : public TweenCore {
 public:
  PathTween(SceneObject& object, std::vector<BezierSegment> segments)
      : _object(object), _segments(std::move(segments)) {}

 private:
  // The path is built here, so it starts where the object stands when the tween begins, not when
  // it was made.
  void Begin(bool) override { _path = BezierPath(_object->Position().XY(), _segments); }
  void Show(float progress) override { _object->MoveTo(_path.At(progress)); }
  float Distance() const override { return _path.Length(); }

  Ref<SceneObject> _object;
  std::vector<BezierSegment> _segments;
  BezierPath _path;
};

}  // namespace

BezierPath::BezierPath(Vec2 start, std::vector<BezierSegment> segments)
    : _start(start), _segments(std::move(segments)) {
  for (size_t i = 1; i <= _segments.size() * SamplesPerSegment; ++i)
    _lengths.push_back(_lengths.back() + Distance(PointAt(float(i - 1)), PointAt(float(i))));
}

Vec2 BezierPath::PointAt(float sample) const {
  // The end of the last curve still belongs to it: with two segments, sample 20 gives index 1 and
  // t = 1.
  size_t index = std::min(size_t(sample) / SamplesPerSegment, _segments.size() - 1);
  const auto& [to, leaving, arriving] = _segments[index];
  Vec2 from = index == 0 ? _start : _segments[index - 1].to;
  float t = sample / SamplesPerSegment - float(index), u = 1 - t;
  return from * (u * u * u) + leaving * (3 * u * u * t) + arriving * (3 * u * t * t) + to * (t * t * t);
}

Vec2 BezierPath::At(float part) const {
  if (_segments.empty() || part <= 0) return _start;
  float length = part * Length();
  // The first sample strictly beyond `length`, so the divisor below is above 0 even where samples
  // coincide. With lengths 0, 4 and 10, a length of 7 gives sample 1.5.
  auto next = std::ranges::upper_bound(_lengths, length);
  if (next == _lengths.end()) return _segments.back().to;
  return PointAt(float(next - _lengths.begin() - 1) + (length - next[-1]) / (*next - next[-1]));
}

Tween TweenPath(SceneObject& object, std::vector<BezierSegment> segments, float seconds) {
  return Tween(new PathTween(object, std::move(segments)), seconds).Target(object);
}

}  // namespace Engine
