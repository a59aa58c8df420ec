#pragma once
#include <string>
#include <string_view>

#include "Engine/Core/Wait.hpp"

namespace Engine {

// A running coroutine. It keeps itself alive until it ends; a Task only looks on.
class TaskCore : public WaitCore {
 public:
  ~TaskCore() override;

  // Ends the task where it stands: its locals are destroyed, and who waits for it is cancelled. A task that
  // is just running stops at its next wait.
  void End();
  void Resume();

  // Called by the coroutine itself.
  void Begin(std::coroutine_handle<> frame, Life* life);
  bool Suspend();  // false when the task ended here: its frame is gone
  void Finished();
  void Fail(std::exception_ptr failure) { _failure = std::move(failure); }
  void Cancel() { _cancelled = true; }

  void Name(std::string_view what);
  void Seen() { _seen = true; }

 private:
  friend class Life;
  void Join(Life& life);
  void Leave();

  std::coroutine_handle<> _frame;
  Life* _life = nullptr;
  TaskCore* _next = nullptr;
  TaskCore* _previous = nullptr;
  std::exception_ptr _failure;
  std::string _name;
  bool _running = true;
  bool _ended = false;
  bool _cancelled = false;
  bool _seen = false;
};

template <class T>
struct TaskValue : TaskCore {
  std::optional<T> value;
};
template <>
struct TaskValue<void> : TaskCore {};

template <class T>
class TaskPromiseBase {
 public:
  Owner<TaskValue<T>> core{new TaskValue<T>};

  struct FinalAwaiter {
    bool await_ready() const noexcept { return false; }
    template <class Promise>
    void await_suspend(std::coroutine_handle<Promise> frame) const noexcept {
      Owner<TaskCore> core = frame.promise().core;
      core->Finished();
    }
    void await_resume() const noexcept {}
  };

  std::suspend_never initial_suspend() noexcept { return {}; }
  FinalAwaiter final_suspend() noexcept { return {}; }
  void unhandled_exception() {
    try {
      throw;
    } catch (const Cancelled&) {
      core->Cancel();
    } catch (...) {
      core->Fail(std::current_exception());
    }
  }
};

template <class T>
class TaskPromiseValue : public TaskPromiseBase<T> {
 public:
  void return_value(T value) { this->core->value = std::move(value); }
};
template <>
class TaskPromiseValue<void> : public TaskPromiseBase<void> {
 public:
  void return_void() {}
};

// A coroutine that starts at once and runs until its first wait.
//
//   Task<> Shop::Buy(int id) { co_await Seconds(0.5f); ... }
//
// It belongs to somebody: a task that is a member function of a component or service ends with its object, a
// free one with its first parameter if that is such an object. Who waits for it is then cancelled quietly.
// A task that somebody awaits directly, `co_await Buy(3)`, also ends with the one who waits.
// Never write a task as a lambda that captures: its captures die before it does.
template <class T = void>
class [[nodiscard]] Task {
 public:
  class promise_type : public TaskPromiseValue<T> {
   public:
    promise_type() { Begin(nullptr); }
    template <class First, class... Rest>
    explicit promise_type(First& first, Rest&...) {
      Begin(Lives::Of(first));
    }
    Task get_return_object() { return Task(this->core); }

   private:
    void Begin(Life* life) {
      this->core->Begin(std::coroutine_handle<promise_type>::from_promise(*this), life);
    }
  };

  Task() = default;

  bool IsOver() const { return !_core || _core->IsOver(); }
  // Stops it, together with what it awaits directly.
  void End() {
    if (_core) _core->End();
  }

  operator Wait() const {
    if (!_core) return Wait();
    _core->Seen();
    return Wait(Owner<WaitCore>(_core));
  }
  Wait With(const CancelToken& token) const { return Wait(*this).With(token); }
  CompletedAwaiter Completed() const { return Wait(*this).Completed(); }

  class Awaiter : public WaitAwaiter {
   public:
    Awaiter(Owner<TaskValue<T>> core, bool owned)
        : WaitAwaiter(Owner<WaitCore>(core)), _task(std::move(core)), _owned(owned) {
      _task->Seen();
    }
    ~Awaiter() {
      if (_owned && !_task->IsOver()) _task->End();
    }
    T await_resume() const {
      WaitAwaiter::await_resume();
      if constexpr (!std::is_void_v<T>) return std::move(*_task->value);
    }

   private:
    Owner<TaskValue<T>> _task;
    bool _owned;
  };
  Awaiter operator co_await() && { return Awaiter(std::move(_core), true); }
  Awaiter operator co_await() & { return Awaiter(_core, false); }

  const Owner<TaskValue<T>>& Core() const { return _core; }

 private:
  explicit Task(Owner<TaskValue<T>> core) : _core(std::move(core)) {}
  Owner<TaskValue<T>> _core;
};

// Lets a task go on by itself. What it throws is logged under this name.
template <class T>
void Run(const Task<T>& task, std::string_view what) {
  if (task.Core()) task.Core()->Name(what);
}

}  // namespace Engine
