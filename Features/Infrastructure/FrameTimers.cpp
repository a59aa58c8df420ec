/*
 * Two timers that gather frame time and carry what is left over into the next update.
 */
#include "Features/Infrastructure/FrameTimers.hpp"

namespace Game::inline Infrastructure {
namespace {

constexpr float AverageFrameTime = 0.016f;

}  // namespace

CallPerSecond::CallPerSecond(std::function<void()> callback, float callsPerSecond, bool callAtStart)
    : _callback(std::move(callback)),
      _interval(callsPerSecond > 0 ? 1 / callsPerSecond : 0),
      _timer(callAtStart ? _interval : 0) {}

void CallPerSecond::Update(float frameSeconds) {
  if (_interval <= 0) return;
  _timer += frameSeconds;
  // At 4 calls a second, a frame of 0.6 s calls twice and keeps 0.1 s.
  while (_timer >= _interval) {
    _timer -= _interval;
    if (_callback) _callback();
  }
}

void InvokeActionByFrame::Update(float frameSeconds) {
  for (_time += frameSeconds; _time >= AverageFrameTime; _time -= AverageFrameTime) InvokeFrame();
}

// Counts one step; a direct call counts like one from Update.
void InvokeActionByFrame::InvokeFrame() {
  if (++_frameCount < _framesRequired) return;
  _frameCount = 0;
  if (_action) _action();
}

}  // namespace Game::inline Infrastructure
