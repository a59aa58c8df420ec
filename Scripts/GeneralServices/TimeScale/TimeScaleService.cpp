/*
 * Sets the speed of the world's clock and counts the pauses that hold it at 0. Whether the game is
 * paused is read back from the clock, so a speed of 0 from ChangeGameSpeed counts as a pause too.
 */
#include "Scripts/GeneralServices/TimeScale/TimeScaleService.hpp"

#include "Engine/World/World.hpp"

namespace Game::inline TimeScale {

float TimeScaleService::GetCurrentSpeed() const { return World::Current().Clock().TimeScale(); }

void TimeScaleService::Apply(float speed) {
  Clock& clock = World::Current().Clock();
  clock.SetTimeScale(speed);
  // Slow motion shortens the physics step as well: speed 0.5 gives 0.00835 s, while speed 2 keeps
  // 0.0167 s.
  clock.SetStepSeconds(std::min(speed, 1.0f) * fixedDeltaTime);
}

void TimeScaleService::ChangeGameSpeed(float speed) {
  _currentTimeScale = speed;
  if (!IsGamePaused()) Apply(speed);
}

void TimeScaleService::PauseGame() {
  ++_pausePlaces;
  // A nested pause must not save the speed again: it would save 0, and play could not go on.
  if (IsGamePaused()) return;
  _currentTimeScale = GetCurrentSpeed();
  Apply(0);
  OnPauseStateChanged(true);
}

void TimeScaleService::PlayGame() {
  bool wasPaused = IsGamePaused();
  if (_pausePlaces > 0) --_pausePlaces;
  if (_pausePlaces > 0) return;
  Apply(_currentTimeScale);
  if (wasPaused) OnPauseStateChanged(false);
}

}  // namespace Game::inline TimeScale
