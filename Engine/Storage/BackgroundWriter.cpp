/*
 * Holds at most one waiting write in _next and lets a single thread, begun with the first Start,
 * carry it out. Callers change the shared state under _lock and wake Run, which gives the lock up
 * only while it waits or writes. After each attempt Run signals _done, for which Finish waits.
 */
#include "Engine/Storage/BackgroundWriter.hpp"

#include <utility>

#include "Engine/Core/Console.hpp"

namespace Engine {

BackgroundWriter::BackgroundWriter(std::string what, std::chrono::milliseconds retryAfter)
    : _what(std::move(what)), _retryAfter(retryAfter) {}

BackgroundWriter::~BackgroundWriter() {
  {
    std::lock_guard guard(_lock);
    _ending = true;
  }
  _wake.notify_all();
  if (_thread.joinable()) _thread.join();
}

void BackgroundWriter::Start(Write write) {
  {
    std::lock_guard guard(_lock);
    _next = std::move(write);
    if (!_thread.joinable()) _thread = std::thread(&BackgroundWriter::Run, this);
  }
  _wake.notify_all();
}

bool BackgroundWriter::Finish() {
  std::unique_lock guard(_lock);
  if (!_next && !_writing) return true;
  _hurry = _next != nullptr;
  _wake.notify_all();
  // With a write waiting, _hurry stays true until Run takes that write, so the end of an earlier
  // one doesn't satisfy this wait.
  _done.wait(guard, [this] { return !_writing && (!_next || !_hurry); });
  _hurry = false;
  return !_next;
}

bool BackgroundWriter::IsFailing() const {
  std::lock_guard guard(_lock);
  return _failing;
}

void BackgroundWriter::Run() {
  std::unique_lock guard(_lock);
  for (;;) {
    _wake.wait(guard, [this] { return _next || _ending; });
    if (_failing) _wake.wait_for(guard, _retryAfter, [this] { return _hurry || _ending; });
    if (!_next) return;
    // Read before the write: if the end comes during a write that fails, this is still false and
    // one more try follows without the pause.
    bool last = _ending;
    Write write = std::exchange(_next, nullptr);
    _writing = true;
    _hurry = false;
    guard.unlock();
    std::string failure = Try(write);
    guard.lock();
    _writing = false;
    Note(failure);
    // A failed write goes back to wait, unless Start has put a newer one there meanwhile.
    if (_failing && !_next) _next = std::move(write);
    _done.notify_all();
    if (_failing && last) return;
  }
}

std::string BackgroundWriter::Try(const Write& write) const {
  try {
    write();
    return {};
  } catch (...) {
    return Describe(std::current_exception());
  }
}

void BackgroundWriter::Note(const std::string& failure) {
  bool fails = !failure.empty();
  if (fails && !_failing) Console::Error("{} can't be written, trying again later: {}", _what, failure);
  if (!fails && _failing) Console::Message("{} can be written again", _what);
  _failing = fails;
}

}  // namespace Engine
