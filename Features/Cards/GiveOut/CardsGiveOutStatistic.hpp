#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Cards {

// How often each option was shown or taken.
class CardsGiveOutStatistic {
 public:
  using Counts = OrderedMap<int, int>;

  void PlusCountForIndex(int index) { ++_counts[index]; }
  int Count(int index) const {
    const int* count = _counts.Find(index);
    return count ? *count : 0;
  }
  int TotalCount() const {
    int total = 0;
    for (auto& [index, count] : _counts) total += count;
    return total;
  }
  void Clear() { _counts.clear(); }

  // For saves.
  const Counts& CopyCounts() const { return _counts; }
  void RestoreCounts(const Counts& counts) { _counts = counts; }

 private:
  Counts _counts;
};

}  // namespace Game::inline Cards
