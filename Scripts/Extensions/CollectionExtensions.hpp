#pragma once
#include <stack>

#include "Scripts/Extensions/RandomExtensions.hpp"
#include "Scripts/Game.hpp"

namespace Game {

// A random element, or a default value when the list is empty.
template <class T>
T GetRandom(const std::vector<T>& list) {
  return list.empty() ? T() : list[size_t(GetRandom(0, int(list.size()) - 1))];
}
template <class T>
T GetSystemRandom(const std::vector<T>& list) {
  return list.empty() ? T() : list[size_t(GetSystemRandom(0, int(list.size()) - 1))];
}

template <class T>
bool Contains(const std::vector<T>& list, const std::type_identity_t<T>& value) {
  return std::find(list.begin(), list.end(), value) != list.end();
}

// Swaps every element in turn with any one of the whole list, `detours` times over.
template <class T>
void Shuffle(std::vector<T>& list, int detours = 1) {
  for (int pass = 0; pass < detours; ++pass)
    for (T& element : list) std::swap(element, list[size_t(GetRandom(0, int(list.size()) - 1))]);
}

// Leaves the game's own numbers alone.
template <class T>
void Shuffle(std::stack<T>& stack) {
  std::vector<T> elements;
  for (; !stack.empty(); stack.pop()) elements.push_back(std::move(stack.top()));
  World::Current().LooksDice().Shuffle(elements);
  for (T& element : elements) stack.push(std::move(element));
}

// Adds the entries whose keys are new, and leaves the others as they are.
template <class K, class V>
void AddRange(OrderedMap<K, V>& map, const OrderedMap<K, V>& entries) {
  for (auto& [key, value] : entries)
    if (!map.contains(key)) map[key] = value;
}

// An index before the list means its first element, one behind it the last.
template <class T>
T SafeGet(const std::vector<T>& list, int index, T whenEmpty = T()) {
  return list.empty() ? whenEmpty : list[size_t(std::clamp(index, 0, int(list.size()) - 1))];
}

}  // namespace Game
