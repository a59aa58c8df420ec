#pragma once
#include <functional>

namespace Game::inline Infrastructure {

// Calls an action so often a second of game time; a long frame calls it several times.
class CallPerSecond {
 public:
  CallPerSecond(std::function<void()> callback, float callsPerSecond, bool callAtStart);
  void Update(float frameSeconds);

 private:
  std::function<void()> _callback;
  float _interval;  // 0: never
  float _timer;
};

// Calls an action every so many steps of 0.016 s, whatever the real frames are.
class InvokeActionByFrame {
 public:
  InvokeActionByFrame(std::function<void()> action, int framesRequired)
      : _action(std::move(action)), _framesRequired(framesRequired) {}
  void Update(float frameSeconds);
  void InvokeFrame();

 private:
  std::function<void()> _action;
  int _framesRequired, _frameCount = 0;
  float _time = 0;
};

}  // namespace Game::inline Infrastructure
