#pragma once
#include <map>

#include "Scripts/Game.hpp"

namespace Game::inline Enemies {

// Spreads those who halt before the train without bumping into one another, so that they don't stand in one
// place. A place belongs to whoever has it as long as he stands there.
class LevelAreaService final {
 public:
  // Beside others or in the widest gap between them, the leftmost of equal ones. It is taken from now on.
  float GetBestAvailableXPos(float minX, float maxX, float width, const void* mob);
  void AddPosition(const void* mob, float x) { _mobPositions[mob] = x; }
  void ReleasePosition(const void* mob) { _mobPositions.erase(mob); }
  void Clear() { _mobPositions.clear(); }

 private:
  std::map<const void*, float> _mobPositions;
};

}  // namespace Game::inline Enemies
