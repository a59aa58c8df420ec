/*
 * Draws random numbers from one list while avoiding a second list of used ones, which forgets its
 * oldest entries to leave something to draw. GetUnusedIndex only picks and AddUsedIndex only
 * records; Draw and both Rerolls are built from the two.
 */
#include "Features/Infrastructure/ListIndexesRerollHandler.hpp"

#include <numeric>

#include "Engine/Core/Console.hpp"
#include "Scripts/Extensions/CollectionExtensions.hpp"

namespace Game::inline Infrastructure {

ListIndexesRerollHandler::ListIndexesRerollHandler(int count) : _all(size_t(count)) {
  std::iota(_all.begin(), _all.end(), 0);
}

void ListIndexesRerollHandler::Reinitialize(std::vector<int> all) {
  // Used numbers are dropped by count, not by whether the new list has them; an empty list drops
  // them all.
  _all = std::move(all);
  while (!_used.empty() && _used.size() >= _all.size()) _used.erase(_used.begin());
}

int ListIndexesRerollHandler::GetUnusedIndex() const {
  if (_all.empty()) {
    Console::Warning("allIndexes.Count == 0");
    return 0;
  }
  std::vector<int> unused;
  for (int index : _all)
    if (!std::ranges::count(_used, index)) unused.push_back(index);
  if (!unused.empty()) return GetRandom(unused);
  Console::Warning("allIndexes.Except(usedIndexes).Count == 0");
  // Reached with a list of one, whose only number may be used.
  return GetRandom(_all);
}

void ListIndexesRerollHandler::AddUsedIndex(int index) {
  // A repeat keeps its old age. With three numbers at most two stay used, so a third pushes out
  // the oldest.
  if (!std::ranges::count(_all, index) || std::ranges::count(_used, index)) return;
  while (!_used.empty() && _used.size() + 1 >= _all.size()) _used.erase(_used.begin());
  _used.push_back(index);
}

int ListIndexesRerollHandler::Draw() {
  int index = GetUnusedIndex();
  AddUsedIndex(index);
  return index;
}

int ListIndexesRerollHandler::Reroll(int index) {
  AddUsedIndex(index);
  return Draw();
}

std::vector<int> ListIndexesRerollHandler::Reroll(std::vector<int> indexes) {
  // All are marked before the first draw, so from 0 to 4 a reroll of 0 and 1 gives two of 2, 3 and
  // 4.
  for (int index : indexes) AddUsedIndex(index);
  for (int& index : indexes) index = Draw();
  return indexes;
}

}  // namespace Game::inline Infrastructure
