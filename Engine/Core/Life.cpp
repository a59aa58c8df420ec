/*
 * Tells those who outlive an object that it is gone. A mark holds a slot and the round that slot
 * had when the life began, and lasts while the table still shows that round. Ending a life first
 * invalidates its marks, then ends its tasks, then finishes its waiters.
 */
#include "Engine/Core/Life.hpp"

#include <unordered_map>
#include <vector>

#include "Engine/Core/Task.hpp"

namespace Engine {
namespace {

std::unordered_map<const void*, Owner<Life>>& Announced() {
  static std::unordered_map<const void*, Owner<Life>> lives;
  return lives;
}

// A default mark has slot 0 and round 0, so this 1 keeps it from ever lasting.
constexpr uint32_t NobodysRound = 1;  // of slot 0

struct Slots {
  std::vector<uint32_t> rounds{NobodysRound};
  std::vector<uint32_t> free;
};

// Never destroyed: lives may end while the program does.
Slots& AllSlots() {
  static auto* slots = new Slots;
  return *slots;
}

}  // namespace

constinit const uint32_t* LifeMark::_rounds = &NobodysRound;

LifeMark LifeMark::Begin() {
  auto& [rounds, free] = AllSlots();
  if (free.empty()) {
    free.push_back(uint32_t(rounds.size()));
    rounds.push_back(0);
    // The push may have moved the table that Lasts reads through this pointer.
    _rounds = rounds.data();
  }
  LifeMark mark;
  mark._slot = free.back();
  mark._round = rounds[mark._slot];
  free.pop_back();
  return mark;
}

void LifeMark::End() const {
  if (!Lasts()) return;
  auto& [rounds, free] = AllSlots();
  // If slot 1 goes from round 0 to 1, the old mark no longer matches and the slot's next mark
  // starts with 1.
  ++rounds[_slot];
  free.push_back(_slot);
}

Life::Life() = default;
Life::~Life() { _mark.End(); }

const Owner<WaitCore>& Life::WhenOver() {
  if (!_whenOver) {
    _whenOver = Owner<WaitCore>(new WaitCore);
    if (IsOver()) _whenOver->Finish();
  }
  return _whenOver;
}

void Life::End() {
  if (IsOver()) return;
  _mark.End();
  // Keeps this life in memory should ending a task drop its last other owner.
  Owner<Life> self(this);
  while (_tasks) {
    Owner<TaskCore> task(_tasks);
    task->Leave();
    task->End();
  }
  if (_whenOver) _whenOver->FinishLater(WaitCore::Outcome::Done);
}

void Lives::Announce(const void* object, const Owner<Life>& life) { Announced()[object] = life; }
void Lives::Forget(const void* object) { Announced().erase(object); }

Life* Lives::Find(const void* object) {
  auto found = Announced().find(object);
  return found == Announced().end() ? nullptr : found->second.Get();
}

}  // namespace Engine
