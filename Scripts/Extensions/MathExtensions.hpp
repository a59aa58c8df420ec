#pragma once
#include <cmath>
#include <cstdint>
#include <limits>

#include "Engine/Core/Math.hpp"
#include "Scripts/Game.hpp"

namespace Game {

inline float PlusPercent(float value, float percent) { return (percent / 100 + 1) * value; }
// Computed as a float: above 2^24 the last digits are lost.
inline int64_t PlusPercent(int64_t value, float percent) {
  return int64_t((percent / 100 + 1) * float(value));
}
inline Vec2 PlusPercent(Vec2 value, float percent) { return value * (percent / 100 + 1); }

// Stays at the largest or smallest number where the sum would go beyond it.
inline int64_t SaturatingSum(int64_t a, int64_t b) {
  int64_t sum;
  if (!__builtin_add_overflow(a, b, &sum)) return sum;
  return b > 0 ? std::numeric_limits<int64_t>::max() : std::numeric_limits<int64_t>::min();
}

// Halves go to the even neighbour.
inline int RoundToInt(float value) { return int(std::nearbyint(double(value))); }

// An angle in degrees as a vector of length 1, and back.
inline Vec2 DirectionOf(float degrees) {
  return {std::cos(degrees * DegreesToRadians), std::sin(degrees * DegreesToRadians)};
}
inline float DegreesOf(Vec2 direction) { return std::atan2(direction.y, direction.x) * RadiansToDegrees; }

// Folds only what is above 180 degrees: 270 gives -90, but -270 stays.
inline float GetNormalizeAngle(float angle) {
  float turn = std::fmod(angle, 360.0f);
  return turn > 180 ? turn - 360 : turn;
}

}  // namespace Game
