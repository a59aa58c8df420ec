#pragma once
#include <algorithm>
#include <cstdint>
#include <limits>

#include "Scripts/Game.hpp"

namespace Game {

// What doesn't fit becomes the nearest number that does.
inline int ConvertLongToInt(int64_t value) { return int(std::clamp<int64_t>(value, INT32_MIN, INT32_MAX)); }
inline int64_t ConvertFloatToLong(float value) {
  if (!(value > -0x1p63f)) return value <= -0x1p63f ? INT64_MIN : 0;  // 0 for what isn't a number
  return value < 0x1p63f ? int64_t(value) : INT64_MAX;
}
inline int ConvertFloatToInt(float value) { return ConvertLongToInt(ConvertFloatToLong(value)); }

}  // namespace Game
