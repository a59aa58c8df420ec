#pragma once
#include <cstdint>

namespace Engine {

// The three times of the game behind one interface: game time, which pauses and slows down, unscaled time,
// which never does, and the calendar. All move on only when a frame begins, so tests drive them.
class Clock {
 public:
  static constexpr float LongestFrame = 0.33f;  // seconds; after a longer one the game has simply stood still
  static constexpr float FrameLength = 1.0f / 60;  // seconds

  // Starts a frame that took this many real seconds.
  void BeginFrame(float seconds);
  // True as long as a physics step is due in this frame. The step counts as taken.
  bool TakeStep();
  // The next frame counts as 1/60 s, however long it really takes, and the physics steps begin anew with it.
  // For frames that load something, and for the start of a run.
  void ForgiveNextFrame() { _forgive = true; }
  bool ForgivesNextFrame() const { return _forgive; }

  int64_t Frame() const { return _frame; }
  float FrameSeconds() const { return _frameSeconds; }  // game time of this frame, 0 while paused
  float UnscaledFrameSeconds() const { return _unscaledSeconds; }
  double GameTime() const { return _gameTime; }  // seconds since the start
  double UnscaledTime() const { return _unscaledTime; }

  // Unscaled time in which the player looks at the game. What moves for ever, such as turning light, runs on
  // it: a window in the background then needs no new pictures.
  float WatchedFrameSeconds() const { return _isWatched ? _unscaledSeconds : 0; }
  double WatchedTime() const { return _watchedTime; }
  void SetWatched(bool isWatched) { _isWatched = isWatched; }

  // 0 pauses, 1 is normal speed.
  float TimeScale() const { return _timeScale; }
  void SetTimeScale(float scale) { _timeScale = scale; }
  // Seconds of game time of one physics step. 0 lets none run.
  float StepSeconds() const { return _stepSeconds; }
  void SetStepSeconds(float seconds) { _stepSeconds = seconds; }
  // How far the present frame lies between the last two steps, 0 to 1. Drawn places are blended by it.
  float StepFraction() const;

  // The calendar in UTC, in ticks of 100 nanoseconds since the year 1. Without SetCalendar it is the
  // machine's clock; after it, the calendar runs with unscaled time.
  int64_t UtcTicks() const;
  void SetCalendar(int64_t utcTicks);

  static constexpr int64_t TicksPerSecond = 10'000'000;

 private:
  int64_t _frame = 0;
  double _gameTime = 0, _unscaledTime = 0, _watchedTime = 0;
  double _stepDebt = 0;  // game time that waits for its steps
  float _frameSeconds = 0, _unscaledSeconds = 0;
  float _timeScale = 1;
  float _stepSeconds = 0.0167f;
  bool _forgive = false, _isWatched = true;
  int64_t _calendarStart = 0;
  double _calendarSince = 0;
};

}  // namespace Engine
