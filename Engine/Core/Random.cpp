#include "Engine/Core/Random.hpp"

namespace Engine {

// PCG32 (O'Neill): small, fast, and its numbers are fixed by its definition.
void Random::Seed(uint64_t seed) {
  _seed = seed;
  _state = 0;
  Bits();
  _state += seed;
  Bits();
}

uint32_t Random::Bits() {
  uint64_t old = _state;
  _state = old * 6364136223846793005ull + 1442695040888963407ull;
  uint32_t shifted = uint32_t(((old >> 18) ^ old) >> 27);
  uint32_t turn = uint32_t(old >> 59);
  return (shifted >> turn) | (shifted << ((32 - turn) & 31));
}

float Random::Number(float from, float to) {
  // 24 bits fill a float's fraction; dividing by the largest value includes both ends.
  float fraction = float(Bits() >> 8) / float((1 << 24) - 1);
  return from + (to - from) * fraction;
}

int Random::WholeBelow(int from, int end) {
  if (end <= from) return from;
  uint64_t range = uint64_t(int64_t(end) - from);
  return int(int64_t(from) + int64_t((uint64_t(Bits()) * range) >> 32));
}

int Random::Whole(int from, int to) {
  if (to <= from) return from;
  uint64_t range = uint64_t(int64_t(to) - from) + 1;
  return int(int64_t(from) + int64_t((uint64_t(Bits()) * range) >> 32));
}

Vec2 Random::InUnitCircle() {
  float angle = Number(0, 2 * Pi), radius = std::sqrt(Fraction());
  return {std::cos(angle) * radius, std::sin(angle) * radius};
}

}  // namespace Engine
