#pragma once
#include "Engine/Data/Enum.hpp"
#include "Engine/World/World.hpp"
#include "Scripts/Game.hpp"

namespace Game {

// Draws that decide the game: the same seed gives the same run. Both ends are included.
inline float GetRandom(float min, float max) { return World::Current().Dice().Number(min, max); }
inline int GetRandom(int min, int max) { return World::Current().Dice().Whole(min, max); }
inline Vec2 RandomPointInUnitCircle() {
  float angle = GetRandom(0.0f, 2 * Pi);
  return Vec2{std::cos(angle), std::sin(angle)} * std::sqrt(GetRandom(0.0f, 1.0f));
}
inline bool GetRandom() { return World::Current().Dice().Coin(); }
// Whether something with this chance happens. It draws also for 0 and 100.
inline bool RollPercent(float chance) { return GetRandom(0.0f, 100.0f) <= chance; }

// A point in the middle half of the box, along each axis.
inline Vec2 RandomPointInBounds(const Bounds& bounds) {
  Vec2 center = bounds.Center(), reach = bounds.Size() / 4;
  float x = GetRandom(center.x - reach.x, center.x + reach.x);
  return {x, GetRandom(center.y - reach.y, center.y + reach.y)};
}

// Draws that leave the game's own numbers alone.
inline int GetSystemRandom(int min, int max) { return World::Current().LooksDice().Whole(min, max); }
// A number of so many digits, from 1 to 9.
inline int GenerateRandomInt(int length) {
  int first = 1;
  while (--length > 0) first *= 10;
  return GetSystemRandom(first, first * 10 - 1);
}
template <class E>
E NextEnum() {
  const EnumMembers& members = MembersOf<E>();
  return E(members[size_t(GetSystemRandom(0, int(members.size()) - 1))].value);
}

}  // namespace Game
