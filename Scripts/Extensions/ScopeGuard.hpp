#pragma once
#include <utility>

namespace Game {

// Does something on every way out of a scope: a return, an error, or the end of the task that stands in it.
//
//   _isBusy = true;
//   ScopeGuard idle([this] { _isBusy = false; });
template <class Action>
class [[nodiscard]] ScopeGuard {
 public:
  explicit ScopeGuard(Action action) : _action(std::move(action)) {}
  ScopeGuard(const ScopeGuard&) = delete;
  ~ScopeGuard() { _action(); }

 private:
  Action _action;
};

}  // namespace Game
