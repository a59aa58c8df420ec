/*
 * Keeps an event's listeners in a shared list that a Round walks by index. Ending a subscription
 * merely clears its flag, and Tidy drops the dead slots later. A round co-owns the list, which
 * therefore outlasts an event destroyed in the middle of it.
 */
#include "Engine/Core/Event.hpp"

#include <algorithm>

namespace Engine {

struct Listeners::List {
  std::vector<std::shared_ptr<Slot>> slots;
  int rounds = 0;

  void Tidy() {
    // Erasing during a round would shift the slots under its index and count.
    if (rounds == 0) std::erase_if(slots, [](auto& slot) { return !slot->alive; });
  }
};

void Listeners::Add(std::shared_ptr<Slot> slot) {
  if (!_list) _list = std::make_shared<List>();
  _list->Tidy();
  _list->slots.push_back(std::move(slot));
}

void Listeners::Clear() {
  if (!_list) return;
  for (auto& slot : _list->slots) slot->alive = false;
}

bool Listeners::Any() const {
  return _list && std::ranges::any_of(_list->slots, [](auto& slot) { return slot->alive; });
}

Listeners::Round::Round(const Listeners& listeners) {
  if (!listeners._list || listeners._list->slots.empty()) return;
  _list = listeners._list;
  _count = _list->slots.size();
  ++_list->rounds;
}

Listeners::Round::~Round() {
  if (!_list) return;
  --_list->rounds;
  _list->Tidy();
}

Listeners::Slot* Listeners::Round::Next() {
  while (_next < _count) {
    _slot = _list->slots[_next++];
    if (_slot->alive) return _slot.get();
  }
  return nullptr;
}

}  // namespace Engine
