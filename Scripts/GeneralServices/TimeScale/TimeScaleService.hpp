#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline TimeScale {

// The one owner of the game's speed. Pauses are counted: play goes on when the last one ends.
class TimeScaleService final : public Living {
 public:
  static constexpr float fixedDeltaTime = 0.0167f;  // seconds of a physics step at normal speed and above

  Event<bool> OnPauseStateChanged;  // true when play stops

  bool IsGamePaused() const { return GetCurrentSpeed() == 0; }
  float GetCurrentSpeed() const;
  // Counts when play goes on, if the game is paused.
  void ChangeGameSpeed(float speed);

  // Hold a GamePause instead: one PlayGame too many ends somebody else's pause.
  void PauseGame();
  void PlayGame();

 private:
  static void Apply(float speed);

  float _currentTimeScale = 1;  // to go on with after a pause
  int _pausePlaces = 0;
};

// Keeps the game paused while it lives: as a member of a window, or in a task.
//
//   GamePause _pause;
//   _pause = GamePause(*_timeScale);
class GamePause {
 public:
  GamePause() = default;
  explicit GamePause(TimeScaleService& timeScale) : _timeScale(timeScale) { timeScale.PauseGame(); }
  GamePause(GamePause&& o) noexcept : _timeScale(std::exchange(o._timeScale, {})) {}
  GamePause& operator=(GamePause&& o) noexcept {
    std::swap(_timeScale, o._timeScale);
    if (this != &o) o.End();
    return *this;
  }
  ~GamePause() { End(); }

  void End() {
    if (auto timeScale = std::exchange(_timeScale, {})) timeScale->PlayGame();
  }

 private:
  Ref<TimeScaleService> _timeScale;
};

}  // namespace Game::inline TimeScale
