/*
 * Maps start, pause, resume and finish onto one thing, whether the calculator is subscribed to the
 * update runner.
 */
#include "Features/Levels/Timeline/LevelTimelineHandler.hpp"

namespace Game::inline Levels {

LevelTimelineHandler::LevelTimelineHandler(SpawnCallback spawn, IUpdateRunnerService& updateRunner,
                                           const EnemySpawnConfig& config, const EnemiesByGroup& enemies)
    : _updateRunner(updateRunner), _calculator(std::move(spawn), config, enemies) {}

void LevelTimelineHandler::StartStage() {
  _isStarted = true;
  if (!_onPause) SetTicked(true);
}

void LevelTimelineHandler::PauseUpdate() {
  _onPause = true;
  _calculator.SetPaused(true);
  SetTicked(false);
}

void LevelTimelineHandler::ResumeUpdate() {
  _onPause = false;
  // Finish also leaves the calculator paused, and SetPaused(false) below would undo that.
  if (_isFinished) return;
  _calculator.SetPaused(false);
  SetTicked(_isStarted);
}

void LevelTimelineHandler::FinishUpdate() {
  _isFinished = true;
  _calculator.Finish();
  SetTicked(false);
}

void LevelTimelineHandler::SetTicked(bool ticked) {
  // Pausing twice, or finishing once more from the destructor, must not unsubscribe a second time.
  if (ticked == _isTicked) return;
  _isTicked = ticked;
  if (ticked)
    _updateRunner.Subscribe(_calculator);
  else
    _updateRunner.Unsubscribe(_calculator);
}

}  // namespace Game::inline Levels
