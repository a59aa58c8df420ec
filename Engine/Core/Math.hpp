#pragma once
#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

namespace Engine {

inline constexpr float Pi = std::numbers::pi_v<float>;
inline constexpr float DegreesToRadians = Pi / 180.0f;
inline constexpr float RadiansToDegrees = 180.0f / Pi;

struct Vec2 {
  float x = 0, y = 0;

  constexpr Vec2 operator+(Vec2 o) const { return {x + o.x, y + o.y}; }
  constexpr Vec2 operator-(Vec2 o) const { return {x - o.x, y - o.y}; }
  constexpr Vec2 operator-() const { return {-x, -y}; }
  constexpr Vec2 operator*(float k) const { return {x * k, y * k}; }
  constexpr Vec2 operator*(Vec2 o) const { return {x * o.x, y * o.y}; }
  constexpr Vec2 operator/(float k) const { return {x / k, y / k}; }
  constexpr Vec2& operator+=(Vec2 o) { return *this = *this + o; }
  constexpr Vec2& operator-=(Vec2 o) { return *this = *this - o; }
  constexpr Vec2& operator*=(float k) { return *this = *this * k; }
  constexpr bool operator==(const Vec2&) const = default;

  float Length() const { return std::sqrt(x * x + y * y); }
  constexpr float LengthSquared() const { return x * x + y * y; }
  // Of length 1, or zero for a vector without a direction.
  Vec2 Normalized() const {
    float length = Length();
    return length > 1e-5f ? *this / length : Vec2{};
  }
};

constexpr Vec2 operator*(float k, Vec2 v) { return v * k; }
constexpr float Dot(Vec2 a, Vec2 b) { return a.x * b.x + a.y * b.y; }
inline float Distance(Vec2 a, Vec2 b) { return (a - b).Length(); }

// A place in the world: z is its depth, which neither turns nor draws anything.
struct Vec3 {
  float x = 0, y = 0, z = 0;

  constexpr Vec3() = default;
  constexpr Vec3(float x, float y, float z = 0) : x(x), y(y), z(z) {}
  constexpr Vec3(Vec2 v, float z = 0) : x(v.x), y(v.y), z(z) {}

  constexpr Vec2 XY() const { return {x, y}; }
  constexpr Vec3 operator+(Vec3 o) const { return {x + o.x, y + o.y, z + o.z}; }
  constexpr Vec3 operator-(Vec3 o) const { return {x - o.x, y - o.y, z - o.z}; }
  constexpr Vec3 operator*(float k) const { return {x * k, y * k, z * k}; }
  constexpr Vec3& operator+=(Vec3 o) { return *this = *this + o; }
  constexpr bool operator==(const Vec3&) const = default;
};

constexpr float Clamp01(float t) { return t < 0 ? 0.0f : t > 1 ? 1.0f : t; }
constexpr float Lerp(float a, float b, float t) { return a + (b - a) * t; }
constexpr Vec2 Lerp(Vec2 a, Vec2 b, float t) { return a + (b - a) * t; }
constexpr Vec3 Lerp(Vec3 a, Vec3 b, float t) { return a + (b - a) * t; }

// The turn from one angle to another the shortest way, in degrees from -180 to 180.
inline float DeltaAngle(float from, float to) {
  float turn = std::fmod(to - from, 360.0f);
  return turn > 180 ? turn - 360 : turn < -180 ? turn + 360 : turn;
}

// Moves a value towards its goal by at most `step`.
constexpr float MoveTowards(float value, float goal, float step) {
  return goal > value ? std::min(value + step, goal) : std::max(value - step, goal);
}

struct Color {
  float r = 1, g = 1, b = 1, a = 1;

  constexpr bool operator==(const Color&) const = default;
  constexpr Color operator*(const Color& o) const { return {r * o.r, g * o.g, b * o.b, a * o.a}; }
  constexpr Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }

  // 0xRRGGBB, opaque.
  static constexpr Color Hex(unsigned rgb) {
    return {float(rgb >> 16 & 255) / 255, float(rgb >> 8 & 255) / 255, float(rgb & 255) / 255, 1};
  }
};

constexpr Color Lerp(const Color& a, const Color& b, float t) {
  return {Lerp(a.r, b.r, t), Lerp(a.g, b.g, t), Lerp(a.b, b.b, t), Lerp(a.a, b.a, t)};
}

// An upright rectangle by its corners. An empty one has min above max and grows from nothing.
struct Bounds {
  Vec2 min{1e30f, 1e30f}, max{-1e30f, -1e30f};

  static constexpr Bounds Around(Vec2 center, Vec2 size) { return {center - size / 2, center + size / 2}; }

  constexpr bool IsEmpty() const { return min.x > max.x || min.y > max.y; }
  constexpr Vec2 Center() const { return (min + max) / 2; }
  constexpr Vec2 Size() const { return max - min; }
  constexpr std::array<Vec2, 4> Corners() const { return {min, Vec2{max.x, min.y}, max, Vec2{min.x, max.y}}; }
  constexpr bool Contains(Vec2 p) const {
    return p.x >= min.x && p.x <= max.x && p.y >= min.y && p.y <= max.y;
  }
  constexpr bool Touches(const Bounds& o) const {
    return min.x <= o.max.x && max.x >= o.min.x && min.y <= o.max.y && max.y >= o.min.y;
  }
  constexpr Bounds Common(const Bounds& o) const {
    return {{std::max(min.x, o.min.x), std::max(min.y, o.min.y)},
            {std::min(max.x, o.max.x), std::min(max.y, o.max.y)}};
  }
  constexpr void Add(Vec2 p) {
    min = {std::min(min.x, p.x), std::min(min.y, p.y)};
    max = {std::max(max.x, p.x), std::max(max.y, p.y)};
  }
  constexpr void Add(const Bounds& o) {
    if (!o.IsEmpty()) Add(o.min), Add(o.max);
  }
};

// Turns, scales and moves points: (x, y) goes to (a x + c y + tx, b x + d y + ty).
struct Affine {
  float a = 1, b = 0, c = 0, d = 1, tx = 0, ty = 0;

  static Affine Make(Vec2 position, float degrees, Vec2 scale) {
    if (degrees == 0) return {scale.x, 0, 0, scale.y, position.x, position.y};
    float cos = std::cos(degrees * DegreesToRadians), sin = std::sin(degrees * DegreesToRadians);
    return {cos * scale.x, sin * scale.x, -sin * scale.y, cos * scale.y, position.x, position.y};
  }

  constexpr Vec2 Point(Vec2 p) const { return {a * p.x + c * p.y + tx, b * p.x + d * p.y + ty}; }
  constexpr Vec2 Direction(Vec2 v) const { return {a * v.x + c * v.y, b * v.x + d * v.y}; }
  // The upright rectangle around what becomes of one.
  constexpr Bounds Around(const Bounds& area) const {
    Bounds around;
    for (Vec2 corner : area.Corners()) around.Add(Point(corner));
    return around;
  }
  constexpr float Determinant() const { return a * d - b * c; }

  // First `o`, then this one.
  constexpr Affine operator*(const Affine& o) const {
    return {a * o.a + c * o.b, b * o.a + d * o.b,        a * o.c + c * o.d,
            b * o.c + d * o.d, a * o.tx + c * o.ty + tx, b * o.tx + d * o.ty + ty};
  }

  // The way back. Something scaled to nothing has none: everything lands on its origin.
  constexpr Affine Inverse() const {
    float det = Determinant();
    if (det == 0) return {0, 0, 0, 0, 0, 0};
    float k = 1 / det;
    return {d * k, -b * k, -c * k, a * k, (c * ty - d * tx) * k, (b * tx - a * ty) * k};
  }
};

}  // namespace Engine
