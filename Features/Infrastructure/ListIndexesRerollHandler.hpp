#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline Infrastructure {

// Draws from a list of numbers and avoids those that came lately.
class ListIndexesRerollHandler {
 public:
  explicit ListIndexesRerollHandler(int count = 0);  // 0, 1, 2 ...
  explicit ListIndexesRerollHandler(std::vector<int> all) : _all(std::move(all)) {}

  // Another list to draw from.
  void Reinitialize(std::vector<int> all);

  int GetUnusedIndex() const;
  void AddUsedIndex(int index);
  // Draws one, and remembers it.
  int Draw();
  // Others in the place of these.
  int Reroll(int index);
  std::vector<int> Reroll(std::vector<int> indexes);

  // For saves.
  const std::vector<int>& UsedIndexes() const { return _used; }
  void RestoreUsedIndexes(std::vector<int> used) { _used = std::move(used); }
  void ClearUsedIndexes() { _used.clear(); }

 private:
  std::vector<int> _all;
  std::vector<int> _used;  // the oldest first; never all of them, unless there is only one
};

}  // namespace Game::inline Infrastructure
