#pragma once
#include <cstdint>
#include <utility>
#include <vector>

#include "Engine/Core/Math.hpp"

namespace Engine {

// A seeded source of random numbers: the same seed gives the same numbers on every machine.
class Random {
 public:
  explicit Random(uint64_t seed = 0) { Seed(seed); }

  void Seed(uint64_t seed);

  uint32_t Bits();

  float Number(float from, float to);  // both ends included
  float Fraction() { return Number(0, 1); }
  int Whole(int from, int to);        // both ends included
  int WholeBelow(int from, int end);  // `end` excluded; `from` when the range is empty
  int Index(size_t count) { return WholeBelow(0, int(count)); }
  bool Coin() { return Bits() & 0x8000; }
  Vec2 InUnitCircle();  // even over the area

  // An element of a list that isn't empty.
  template <class List>
  auto& Pick(List& list) {
    return list[size_t(Index(list.size()))];
  }

  template <class List>
  void Shuffle(List& list) {
    for (size_t i = list.size(); i > 1; --i) std::swap(list[i - 1], list[size_t(WholeBelow(0, int(i)))]);
  }

  // A stream of its own that follows from this one's seed and leaves its numbers alone.
  Random Fork(uint64_t stream) const { return Random(_seed * 0x9E3779B97F4A7C15ull + stream + 1); }

  // For hashes of the game's state.
  uint64_t State() const { return _state; }

 private:
  uint64_t _seed = 0;
  uint64_t _state = 0;
};

}  // namespace Engine
