/*
 * Carries the news that something is over from a WaitCore to those who wait for it. Waiters hang
 * in a linked list in their core; Finish takes them out one by one and calls WaitOver, which
 * resumes a task or passes the outcome on to a combined wait or a cancel source. This happens
 * inside Finish, so a waiter may drop the last reference to what is still at work. FinishLater
 * queues the end until ResumeLeftBehind instead.
 */
#include "Engine/Core/Wait.hpp"

#include <memory>

#include "Engine/Core/Console.hpp"
#include "Engine/Core/Task.hpp"

namespace Engine {
namespace {

struct LeftBehind {
  Owner<WaitCore> wait;
  WaitCore::Outcome result;
};

std::vector<LeftBehind>& AllLeftBehind() {
  static std::vector<LeftBehind> list;
  return list;
}

// Ends as `wait` does, or is cancelled when `token` is over.
class CancellableWait : public WaitCore {
 public:
  CancellableWait(Owner<WaitCore> wait, Owner<WaitCore> token) : _wait(*this, wait), _token(*this, token) {}

 private:
  struct Side : Waiter {
    Side(CancellableWait& owner, Owner<WaitCore> core) : owner(owner), core(std::move(core)) {
      WaitFor(*this->core);
    }
    void WaitOver() override { owner.Over(*this); }
    CancellableWait& owner;
    Owner<WaitCore> core;
  };

  void Over(const Side& side) {
    Owner<WaitCore> self(this);
    if (&side == &_token) {
      // The other side leaves first, so that it can't call Over a second time.
      _wait.Leave();
      Finish(Outcome::Cancelled);
    } else {
      _token.Leave();
      Finish(_wait.core->How(), _wait.core->Failure());
    }
  }

  Side _wait;
  Side _token;
};

// Collects several waits. `Over` is called for each that ends.
class GroupWait {
 public:
  virtual ~GroupWait() = default;

 protected:
  void Watch(const std::vector<Wait>& waits) {
    _sides.reserve(waits.size());
    for (const Wait& wait : waits) {
      _sides.push_back(std::make_unique<Side>(*this, int(_sides.size()), wait.Core()));
      Side& side = *_sides.back();
      // A core that is over never calls new waiters, so its end is reported here at once.
      if (side.core->IsOver())
        Over(side.index, *side.core);
      else
        side.WaitFor(*side.core);
    }
  }
  virtual void Over(int index, WaitCore& wait) = 0;

 private:
  struct Side : Waiter {
    Side(GroupWait& group, int index, Owner<WaitCore> core)
        : group(group), index(index), core(std::move(core)) {}
    void WaitOver() override { group.Over(index, *core); }
    GroupWait& group;
    int index;
    Owner<WaitCore> core;
  };
  std::vector<std::unique_ptr<Side>> _sides;
};

class AllWait : public WaitCore, private GroupWait {
 public:
  void Start(const std::vector<Wait>& waits) {
    // Set before Watch, which already counts down for waits that are over: of three with one over,
    // two are left afterwards.
    _left = int(waits.size());
    if (_left == 0) Finish();
    Watch(waits);
  }

 private:
  void Over(int, WaitCore& wait) override {
    if (wait.How() == Outcome::Failed && !_failure) _failure = wait.Failure();
    _cancelled |= wait.How() == Outcome::Cancelled;
    if (--_left > 0) return;
    Finish(_failure ? Outcome::Failed : _cancelled ? Outcome::Cancelled : Outcome::Done, _failure);
  }

  int _left = 0;
  bool _cancelled = false;
  std::exception_ptr _failure;
};

class AnyWait : public ResultCore<int>, private GroupWait {
 public:
  void Start(const std::vector<Wait>& waits) { Watch(waits); }

 private:
  void Over(int index, WaitCore& wait) override {
    if (wait.Failure()) Console::Exception("One of several tasks failed", wait.Failure());
    if (IsOver()) return;
    // Stored before Finish, which resumes the waiters at once and lets them read it. With the
    // second and third of three waits already over, the index is 1, and the third returns above.
    value = index;
    Finish();
  }
};

}  // namespace

// A waiter may hold the last reference to what it waits for, and gives that up before it leaves.
WaitCore::~WaitCore() {
  while (_first) _first->Leave();
}

void WaitCore::Finish(Outcome result, std::exception_ptr failure) {
  if (IsOver()) return;
  _result = result;
  _failure = std::move(failure);
  // A waiter that goes on may drop the last reference to this core. The loop starts from _first
  // each time, since others may leave meanwhile.
  Owner<WaitCore> self(this);
  while (Waiter* waiter = _first) {
    waiter->Leave();
    waiter->WaitOver();
  }
}

void WaitCore::FinishLater(Outcome result) { AllLeftBehind().push_back({Owner<WaitCore>(this), result}); }

void WaitCore::ResumeLeftBehind() {
  // Resumed tasks may end others and queue more, so the list is swapped out before the walk and
  // looked at again afterwards.
  while (!AllLeftBehind().empty())
    for (LeftBehind& left : std::exchange(AllLeftBehind(), {})) left.wait->Finish(left.result);
}

void Waiter::WaitFor(WaitCore& wait) {
  // A waiter has links for one list only, so it gives up its old wait first.
  Leave();
  _wait = &wait;
  _previous = wait._last;
  (wait._last ? wait._last->_next : wait._first) = this;
  wait._last = this;
}

void Waiter::Leave() {
  if (!_wait) return;
  (_previous ? _previous->_next : _wait->_first) = _next;
  (_next ? _next->_previous : _wait->_last) = _previous;
  _wait = nullptr;
  _next = _previous = nullptr;
}

void WaitAwaiter::Suspend(TaskCore& task) {
  if (!task.Suspend()) return;  // the frame is gone, and this awaiter with it
  _task = &task;
  WaitFor(*_wait);
}

void WaitAwaiter::WaitOver() { _task->Resume(); }

Wait::Wait() {
  static const Owner<WaitCore> over = [] {
    Owner<WaitCore> core(new WaitCore);
    core->Finish();
    return core;
  }();
  _core = over;
}

Wait Wait::With(const CancelToken& token) const {
  if (IsOver() || !token.Core()) return *this;
  if (!token.IsCancelled()) return Wait(Owner<WaitCore>(new CancellableWait(_core, token.Core())));
  // A token that is already over calls nobody any more, so the wait is cancelled from the start.
  Owner<WaitCore> cancelled(new WaitCore);
  cancelled->Finish(WaitCore::Outcome::Cancelled);
  return Wait(cancelled);
}

CancelSource& CancelSource::operator=(CancelSource&& o) noexcept {
  if (this == &o) return *this;
  Cancel();
  _core = std::move(o._core);
  _links = std::move(o._links);
  return *this;
}

void CancelSource::Cancel() {
  if (!_core) return;
  // A waiter may destroy or replace this source while Finish runs; the copy doesn't depend on it.
  Owner<WaitCore> core = _core;
  core->Finish(WaitCore::Outcome::Cancelled);
}

void CancelSource::CancelWith(const CancelToken& parent) {
  if (parent.IsCancelled()) return Cancel();
  if (!parent.Core()) return;
  struct Link : WaitCore, Waiter {
    Link(Owner<WaitCore> parent, Owner<WaitCore> child) : parent(std::move(parent)), child(std::move(child)) {
      WaitFor(*this->parent);
    }
    void WaitOver() override {
      // Cancelling may destroy the source and this link with it, `child` included.
      Owner<WaitCore> target = child;
      target->Finish(Outcome::Cancelled);
    }
    Owner<WaitCore> parent, child;
  };
  _links.push_back(Owner<WaitCore>(new Link(parent.Core(), _core)));
}

void CancelSource::CancelWith(const Living& object) { CancelWith(CancelToken(object.GetLife()->WhenOver())); }

Wait All(std::vector<Wait> waits) {
  // Needs an owner before Start: Finish takes and drops a reference of its own, which would be the
  // last one if all waits were over already.
  Owner<AllWait> all(new AllWait);
  all->Start(waits);
  return Wait(Owner<WaitCore>(all));
}

Result<int> Any(std::vector<Wait> waits) {
  Owner<AnyWait> any(new AnyWait);
  any->Start(waits);
  return Result<int>(any);
}

}  // namespace Engine
