#pragma once
#include <array>
#include <optional>
#include <span>

#include "Engine/Core/Math.hpp"

namespace Engine {

// Where a moving shape first touches another.
struct ShapeHit {
  float distance = 0;  // that it has moved by then; 0 when they touch from the start
  Vec2 point;
  Vec2 normal;  // out of the other
};

// The outline of a collider: the hull of its points, grown by a radius. A circle is one point, a capsule two.
struct Shape {
  std::array<Vec2, 4> points;
  int count = 0;
  float radius = 0;

  static Shape Circle(Vec2 center, float radius) { return {{center}, 1, radius}; }
  static Shape Box(Vec2 center, Vec2 size);
  // Along its longer side.
  static Shape Capsule(Vec2 center, Vec2 size);
  static Shape Edge(Vec2 from, Vec2 to) { return {{from, to}, 2, 0}; }

  std::span<const Vec2> Points() const { return {points.data(), size_t(count)}; }
  Shape Placed(const Affine& place) const;
  Bounds GetBounds() const;
  bool Touches(const Shape& other) const;
  // The point itself when it lies inside.
  Vec2 Nearest(Vec2 point) const;
  // Moves this shape along a direction of length 1, at most so far.
  std::optional<ShapeHit> Cast(Vec2 direction, float length, const Shape& other) const;
};

}  // namespace Engine
