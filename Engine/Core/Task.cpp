/*
 * Steers one coroutine from its start to its end. Awaiters call Suspend before a wait and Resume
 * after it. The frame is destroyed by End, by Finished, or by a Suspend that finds the task ended;
 * each takes the task off its Life's list first.
 */
#include "Engine/Core/Task.hpp"

#include "Engine/Core/Console.hpp"

namespace Engine {

TaskCore::~TaskCore() {
  if (_failure && !_seen) Console::Exception("A task that nobody waited for failed", _failure);
}

void TaskCore::Begin(std::coroutine_handle<> frame, Life* life) {
  _frame = frame;
  if (!life) return;
  if (life->IsOver())
    _ended = true;  // stops at its first wait
  else
    Join(*life);
}

void TaskCore::End() {
  if (IsOver() || _ended) return;
  _ended = true;
  // A running frame can't be destroyed from within; Suspend sees _ended and does it at the next
  // wait.
  if (_running) return;
  // The frame's promise owns this core too: without this reference, destroying the frame could
  // delete it before FinishLater.
  Owner<TaskCore> self(this);
  Leave();
  std::exchange(_frame, {}).destroy();
  FinishLater(Outcome::Cancelled);
}

void TaskCore::Resume() {
  Owner<TaskCore> self(this);
  _running = true;
  _frame.resume();
}

bool TaskCore::Suspend() {
  _running = false;
  if (!_ended) return true;
  Owner<TaskCore> self(this);
  Leave();
  std::exchange(_frame, {}).destroy();
  FinishLater(Outcome::Cancelled);
  return false;
}

void TaskCore::Finished() {
  Leave();
  std::exchange(_frame, {}).destroy();
  if (!HasWaiters()) _seen = false;  // who wanted to wait for it has stopped doing so
  if (_failure && !_name.empty()) {
    Console::Exception(_name, _failure);
    _seen = true;
  }
  Finish(_failure ? Outcome::Failed : _cancelled ? Outcome::Cancelled : Outcome::Done, _failure);
}

void TaskCore::Name(std::string_view what) {
  _name = what;
  // A task starts at once, so it may have failed before it got its name.
  if (!_failure || _seen) return;
  Console::Exception(_name, _failure);
  _seen = true;
}

void TaskCore::Join(Life& life) {
  _life = &life;
  _next = life._tasks;
  if (_next) _next->_previous = this;
  life._tasks = this;
}

void TaskCore::Leave() {
  if (!_life) return;
  (_previous ? _previous->_next : _life->_tasks) = _next;
  if (_next) _next->_previous = _previous;
  _life = nullptr;
  _next = _previous = nullptr;
}

}  // namespace Engine
