/*
 * Turns the real length of each frame into the game's times, and saves up game time that physics
 * steps then use up.
 */
#include "Engine/World/Clock.hpp"

#include <algorithm>
#include <chrono>

namespace Engine {

void Clock::BeginFrame(float seconds) {
  // Time still owed to physics is dropped too, or the forgiven frame would have to catch up on it.
  if (_forgive) seconds = FrameLength, _stepDebt = 0;
  _forgive = false;
  _unscaledSeconds = std::clamp(seconds, 0.0f, LongestFrame);
  _frameSeconds = _unscaledSeconds * _timeScale;
  _unscaledTime += _unscaledSeconds;
  _watchedTime += WatchedFrameSeconds();
  _gameTime += _frameSeconds;
  _stepDebt += _frameSeconds;
  ++_frame;
}

// Called until it returns false. A 0.33 s frame with steps of 0.0167 s and no earlier debt gives
// 19 steps and leaves about 0.0127 s, for which StepFraction returns about 0.76.
bool Clock::TakeStep() {
  if (_stepSeconds <= 0 || _timeScale <= 0 || _stepDebt < _stepSeconds) return false;
  _stepDebt -= _stepSeconds;
  return true;
}

float Clock::StepFraction() const {
  return _stepSeconds > 0 ? float(std::min(_stepDebt / _stepSeconds, 1.0)) : 1.0f;
}

int64_t Clock::UtcTicks() const {
  // A start of 0 means that no calendar was set.
  if (_calendarStart != 0) return _calendarStart + int64_t((_unscaledTime - _calendarSince) * TicksPerSecond);
  constexpr int64_t TicksUntil1970 = 621'355'968'000'000'000;
  auto since1970 = std::chrono::system_clock::now().time_since_epoch();
  return TicksUntil1970 + std::chrono::duration_cast<std::chrono::nanoseconds>(since1970).count() / 100;
}

void Clock::SetCalendar(int64_t utcTicks) {
  _calendarStart = utcTicks;
  _calendarSince = _unscaledTime;
}

}  // namespace Engine
