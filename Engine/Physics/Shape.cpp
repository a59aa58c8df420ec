/*
 * Treats an outline as a few points with a radius around them. Touching, nearest point and casting
 * all come down to Measure, which asks Box2D for the gap between two outlines that already lie in
 * the same space.
 */
#include "Engine/Physics/Shape.hpp"

#include <box2d/b2_distance.h>

namespace Engine {
namespace {

b2DistanceOutput Measure(const Shape& a, const Shape& b) {
  auto fill = [](b2DistanceProxy& proxy, const Shape& shape) {
    static_assert(sizeof(Vec2) == sizeof(b2Vec2));
    // The proxy keeps a pointer to the points, so both shapes must live until b2Distance is done.
    proxy.Set(reinterpret_cast<const b2Vec2*>(shape.points.data()), shape.count, shape.radius);
  };
  b2DistanceInput input;
  fill(input.proxyA, a);
  fill(input.proxyB, b);
  input.transformA.SetIdentity();
  input.transformB.SetIdentity();
  input.useRadii = true;
  b2SimplexCache cache;
  cache.count = 0;
  b2DistanceOutput output;
  b2Distance(&output, &cache, &input);
  return output;
}

Shape Moved(const Shape& shape, Vec2 by) { return shape.Placed({1, 0, 0, 1, by.x, by.y}); }

}  // namespace

Shape Shape::Box(Vec2 center, Vec2 size) {
  Vec2 half = size / 2;
  return {
      {center - half, center + Vec2{half.x, -half.y}, center + half, center + Vec2{-half.x, half.y}}, 4, 0};
}

Shape Shape::Capsule(Vec2 center, Vec2 size) {
  float radius = std::min(size.x, size.y) / 2;
  Vec2 half{size.x / 2 - radius, size.y / 2 - radius};
  if (half == Vec2{}) return Circle(center, radius);
  return {{center - half, center + half}, 2, radius};
}

Shape Shape::Placed(const Affine& place) const {
  Shape placed = *this;
  for (int i = 0; i < count; ++i) placed.points[size_t(i)] = place.Point(points[size_t(i)]);
  if (radius > 0) {
    // A circle can't become an ellipse, so the larger scale wins: 2 and 1 make a radius of 0.5
    // into 1.
    placed.radius *= std::max(Vec2{place.a, place.b}.Length(), Vec2{place.c, place.d}.Length());
  }
  return placed;
}

Bounds Shape::GetBounds() const {
  Bounds bounds;
  for (Vec2 point : Points()) bounds.Add(point);
  bounds.min -= {radius, radius};
  bounds.max += {radius, radius};
  return bounds;
}

bool Shape::Touches(const Shape& other) const { return Measure(*this, other).distance < 1e-5f; }

Vec2 Shape::Nearest(Vec2 point) const {
  b2DistanceOutput output = Measure(*this, Circle(point, 0));
  return output.distance < 1e-5f ? point : Vec2{output.pointA.x, output.pointA.y};
}

// Each round moves on until the plane between the nearest points is reached, which nothing convex crosses.
std::optional<ShapeHit> Shape::Cast(Vec2 direction, float length, const Shape& other) const {
  constexpr float Touching = 2e-4f;  // units
  constexpr int MostRounds = 32;
  const Vec2 origin = points[0];  // far along the road, floats are too coarse
  const Shape start = Moved(*this, -origin), obstacle = Moved(other, -origin);
  // This normal is kept if they touch at once, when the nearest points give no direction.
  ShapeHit hit{.normal = -direction};
  for (int round = 0; round < MostRounds; ++round) {
    b2DistanceOutput gap = Measure(Moved(start, direction * hit.distance), obstacle);
    hit.point = origin + Vec2{gap.pointB.x, gap.pointB.y};
    if (gap.distance < Touching) return hit;
    hit.normal = Vec2{gap.pointA.x - gap.pointB.x, gap.pointA.y - gap.pointB.y}.Normalized();
    float approach = -Dot(direction, hit.normal);
    // It moves along the plane or away from it and can't arrive.
    if (approach <= 0) break;
    // The gap is measured along the normal, the way along the direction: a gap of 1 approached at
    // 45 degrees takes 1.41. The direction must have length 1.
    hit.distance += gap.distance / approach;
    if (hit.distance > length) break;
  }
  return {};
}

}  // namespace Engine
