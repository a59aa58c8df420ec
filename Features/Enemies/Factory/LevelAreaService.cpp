/*
 * Finds a free x in a range by sorting the places already taken there and going for the widest
 * gap.
 */
#include "Features/Enemies/Factory/LevelAreaService.hpp"

#include <algorithm>

namespace Game::inline Enemies {

float LevelAreaService::GetBestAvailableXPos(float minX, float maxX, float width, const void* mob) {
  std::vector<float> taken;
  for (auto& [other, x] : _mobPositions)
    if (x >= minX && x <= maxX) taken.push_back(x);
  std::sort(taken.begin(), taken.end());

  float best = (minX + maxX) / 2;
  // From 0 to 4 with width 1 and places at 1 and 3, the gap of 2 between them wins and gives 2.
  // With nobody in the range its middle stays.
  if (!taken.empty()) {
    float widest = taken.front() - minX;
    best = widest >= width ? taken.front() - width : minX;
    for (size_t i = 1; i < taken.size(); ++i)
      if (float gap = taken[i] - taken[i - 1]; gap > widest) {
        widest = gap;
        best = taken[i - 1] + gap / 2;
      }
    if (float gap = maxX - taken.back(); gap > widest) best = gap >= width ? taken.back() + width : maxX;
    best = std::clamp(best, minX, maxX);
  }
  return _mobPositions[mob] = best;
}

}  // namespace Game::inline Enemies
