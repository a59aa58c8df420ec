#pragma once
#include <coroutine>
#include <cstdint>
#include <exception>
#include <initializer_list>
#include <optional>
#include <vector>

#include "Engine/Core/Life.hpp"

namespace Engine {

// Ends a task quietly from inside: thrown by a wait that was cancelled, swallowed where the task began.
struct Cancelled {};

class Waiter;

// Something that will be over once. Who makes it keeps it and finishes it; everybody else holds a Wait.
class WaitCore : public Counted {
 public:
  enum class Outcome : uint8_t { Pending, Done, Cancelled, Failed };

  ~WaitCore() override;

  Outcome How() const { return _result; }
  bool IsOver() const { return _result != Outcome::Pending; }
  const std::exception_ptr& Failure() const { return _failure; }

  // The first call counts. Everyone who waits goes on within it, in the order in which they began to wait.
  void Finish(Outcome result = Outcome::Done, std::exception_ptr failure = {});
  // The same, but later: between two frames or before the next tasks run (see ResumeLeftBehind).
  void FinishLater(Outcome result);

  static void ResumeLeftBehind();

  bool HasWaiters() const { return _first != nullptr; }

 private:
  friend class Waiter;
  Waiter* _first = nullptr;
  Waiter* _last = nullptr;
  std::exception_ptr _failure;
  Outcome _result = Outcome::Pending;
};

// Is told when a wait is over, unless it is destroyed before.
class Waiter {
 public:
  Waiter() = default;
  Waiter(const Waiter&) = delete;

  void WaitFor(WaitCore& wait);
  void Leave();

 protected:
  virtual ~Waiter() { Leave(); }
  virtual void WaitOver() = 0;

 private:
  friend class WaitCore;
  WaitCore* _wait = nullptr;
  Waiter* _next = nullptr;
  Waiter* _previous = nullptr;
};

class TaskCore;

// What stands in a coroutine while it waits.
class WaitAwaiter : private Waiter {
 public:
  explicit WaitAwaiter(Owner<WaitCore> wait) : _wait(std::move(wait)) {}

  bool await_ready() const { return _wait->IsOver(); }
  template <class Promise>
  void await_suspend(std::coroutine_handle<Promise> frame) {
    Suspend(*frame.promise().core);
  }
  void await_resume() const {
    if (_wait->How() == WaitCore::Outcome::Cancelled) throw Cancelled{};
    if (_wait->Failure()) std::rethrow_exception(_wait->Failure());
  }

 protected:
  WaitCore& Core() const { return *_wait; }

 private:
  void Suspend(TaskCore& task);
  void WaitOver() override;

  Owner<WaitCore> _wait;
  TaskCore* _task = nullptr;
};

// As above, but says whether the wait came to its end (true) or was cancelled (false).
class CompletedAwaiter : public WaitAwaiter {
 public:
  using WaitAwaiter::WaitAwaiter;
  bool await_resume() const {
    if (Core().Failure()) std::rethrow_exception(Core().Failure());
    return Core().How() == WaitCore::Outcome::Done;
  }
};

class CancelToken;

// A handle to something that will be over: `co_await wait`. Waiting for what is already over goes on at
// once. Several may wait for the same.
class Wait {
 public:
  Wait();  // is over
  explicit Wait(Owner<WaitCore> core) : _core(std::move(core)) {}

  bool IsOver() const { return _core->IsOver(); }
  const Owner<WaitCore>& Core() const { return _core; }

  // A wait that ends when this one does, or is cancelled by the token.
  [[nodiscard]] Wait With(const CancelToken& token) const;

  // A cancelled wait ends the task that waits for it. With `co_await wait.Completed()` it goes on instead:
  // true when the wait came to its end, false when it was cancelled.
  [[nodiscard]] CompletedAwaiter Completed() const { return CompletedAwaiter(_core); }

  WaitAwaiter operator co_await() const { return WaitAwaiter(_core); }

 private:
  Owner<WaitCore> _core;
};

// Says whether something was cancelled, and cancels waits: `co_await Seconds(2).With(token)`.
class CancelToken {
 public:
  CancelToken() = default;  // never cancelled
  explicit CancelToken(Owner<WaitCore> core) : _core(std::move(core)) {}

  bool IsCancelled() const { return _core && _core->IsOver(); }
  const Owner<WaitCore>& Core() const { return _core; }

 private:
  Owner<WaitCore> _core;
};

// Cancels what was started with its token. It is cancelled when destroyed, and cancelling twice is harmless.
class CancelSource {
 public:
  CancelSource() : _core(new WaitCore) {}
  explicit CancelSource(const CancelToken& parent) : CancelSource() { CancelWith(parent); }
  explicit CancelSource(const Living& object) : CancelSource() { CancelWith(object); }
  CancelSource(CancelSource&&) noexcept = default;
  CancelSource& operator=(CancelSource&& o) noexcept;
  ~CancelSource() { Cancel(); }

  void Cancel();
  bool IsCancelled() const { return !_core || _core->IsOver(); }
  CancelToken Token() const { return CancelToken(_core); }

  // Cancelled with that token, or when that object is gone.
  void CancelWith(const CancelToken& parent);
  void CancelWith(const Living& object);

  // Cancels what runs and is ready for new use.
  void Renew() { *this = CancelSource(); }

 private:
  Owner<WaitCore> _core;
  std::vector<Owner<WaitCore>> _links;
};

template <class T>
struct ResultCore : WaitCore {
  std::optional<T> value;
};

// A result that will be there: `T value = co_await result`.
template <class T>
class Result {
 public:
  explicit Result(Owner<ResultCore<T>> core) : _core(std::move(core)) {}

  bool IsOver() const { return _core->IsOver(); }
  operator Wait() const { return Wait(Owner<WaitCore>(_core)); }

  class Awaiter : public WaitAwaiter {
   public:
    using WaitAwaiter::WaitAwaiter;
    T await_resume() const {
      WaitAwaiter::await_resume();
      return *static_cast<const ResultCore<T>&>(Core()).value;
    }
  };
  Awaiter operator co_await() const { return Awaiter(Owner<WaitCore>(_core)); }

 private:
  Owner<ResultCore<T>> _core;
};

// The maker's end of a result: the first value that is set counts, and all who wait get it. They are
// cancelled when this ends without a value.
template <class T>
class Promised {
 public:
  Promised() : _core(new ResultCore<T>) {}
  Promised(const Promised&) = delete;
  ~Promised() { Cancel(); }

  void Set(T value) {
    if (_core->IsOver()) return;
    _core->value = std::move(value);
    Owner<WaitCore>(_core)->Finish();
  }
  void Cancel() { Owner<WaitCore>(_core)->Finish(WaitCore::Outcome::Cancelled); }
  bool IsOver() const { return _core->IsOver(); }
  Result<T> Get() const { return Result<T>(_core); }

 private:
  Owner<ResultCore<T>> _core;
};

// Over when all are; fails or is cancelled if one of them was.
Wait All(std::vector<Wait> waits);
// Gives the index of the first that is over. The others go on by themselves; failures are logged.
Result<int> Any(std::vector<Wait> waits);

template <class... Waits>
Wait All(const Waits&... waits) {
  return All(std::vector<Wait>{Wait(waits)...});
}
template <class... Waits>
Result<int> Any(const Waits&... waits) {
  return Any(std::vector<Wait>{Wait(waits)...});
}

}  // namespace Engine
