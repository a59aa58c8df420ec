/*
 * Records the object's place late in each frame, drops places that are too old, and builds a band
 * of triangles through the rest. Points are kept from oldest to newest but drawn from the newest
 * back, since width and colour are measured from the object. The vertex and index lists are
 * members so that their memory is reused.
 */
#include "Engine/Graphics/Trail.hpp"

#include "Engine/Scene/SceneObject.hpp"
#include "Engine/World/World.hpp"

namespace Engine {
namespace {

constexpr float LeastStep = 0.02f;  // units between two points
constexpr float SoftEdge = 0.02f;   // units, about a pixel of the usual window

}  // namespace

void Trail::LateFrame() {
  double now = World::Current().Clock().GameTime();
  Vec2 place = Object().Position().XY();
  // The newest point moves with the object until it is far enough from the one before.
  if (_points.size() > 1 && Distance(_points[_points.size() - 2].place, place) < LeastStep)
    _points.back() = {place, now};
  else
    _points.push_back({place, now});
  // Times never fall along the list, so everything before the first young point is old.
  auto old =
      std::find_if(_points.begin(), _points.end(), [&](auto& point) { return now - point.time <= Seconds; });
  _points.erase(_points.begin(), old);
}

Bounds Trail::WorldBounds() const {
  Bounds bounds;
  if (_points.size() < 2) return bounds;
  float widest = SoftEdge;
  // The full width is added on each side though the band needs half, which leaves room for the
  // soft edge.
  for (const Curve::Key& key : Width.Keys()) widest = std::max(widest, key.value);
  for (const Point& point : _points) {
    bounds.Add(point.place - Vec2{widest, widest});
    bounds.Add(point.place + Vec2{widest, widest});
  }
  return bounds;
}

void Trail::Draw(DrawList& list) {
  float length = 0, done = 0;
  for (size_t i = 1; i < _points.size(); ++i) length += Distance(_points[i - 1].place, _points[i].place);
  // Fewer than two points, or points all in one place, have no length to divide by below.
  if (length <= 0) return;
  _vertices.clear();
  _indices.clear();
  for (size_t i = _points.size(); i-- > 0;) {
    Vec2 place = _points[i].place;
    Vec2 ahead = i + 1 < _points.size() ? _points[i + 1].place : place,
         behind = i > 0 ? _points[i - 1].place : place;
    // Points at 0, 1 and 3 on a line give shares of 0, 2/3 and 1, starting from the newest.
    done += Distance(ahead, place);
    Vec2 along = (ahead - behind).Normalized(), across{-along.y, along.x};
    float half = std::max(Width.At(done / length), 0.0f) / 2;
    Color color = Colors.At(done / length);
    uint32_t full = PackColor(color), none = PackColor(color.WithAlpha(0));
    // Four corners a point: the band and its soft edges.
    auto first = uint32_t(_vertices.size());
    // A half width of 0.05 puts corners at 0.07, 0.05, -0.05 and -0.07, the outer two transparent.
    for (auto [side, edge] :
         {std::pair(half + SoftEdge, none), {half, full}, {-half, full}, {-half - SoftEdge, none}})
      _vertices.push_back({place + across * side, {}, edge});
    if (first == 0) continue;
    // Joins these corners to the four before: with first = 4, bands 0 to 2 make three quads of two
    // triangles each.
    for (uint32_t band = first - 4; band < first - 1; ++band)
      for (uint32_t corner : {band, band + 1, band + 5, band, band + 5, band + 4}) _indices.push_back(corner);
  }
  list.Triangles(nullptr, Material.get(), _vertices, _indices);
}

}  // namespace Engine
