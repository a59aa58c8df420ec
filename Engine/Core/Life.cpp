#include "Engine/Core/Life.hpp"

#include <unordered_map>

#include "Engine/Core/Task.hpp"

namespace Engine {
namespace {

std::unordered_map<const void*, Owner<Life>>& Announced() {
  static std::unordered_map<const void*, Owner<Life>> lives;
  return lives;
}

}  // namespace

Life::Life() = default;
Life::~Life() = default;

const Owner<WaitCore>& Life::WhenOver() {
  if (!_whenOver) {
    _whenOver = Owner<WaitCore>(new WaitCore);
    if (_over) _whenOver->Finish();
  }
  return _whenOver;
}

void Life::End() {
  if (_over) return;
  _over = true;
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
