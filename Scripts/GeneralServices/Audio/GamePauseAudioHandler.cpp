/*
 * Pauses chosen effects along with the game and later resumes exactly those.
 */
#include "Scripts/GeneralServices/Audio/GamePauseAudioHandler.hpp"

namespace Game::inline Sounds {

void GamePauseAudioHandler::Initialize() {
  _onPause = _timeScale->OnPauseStateChanged.Connect(this, &GamePauseAudioHandler::OnPause);
  // A service that holds a pause may end after the sounds have.
  _onEnd = _container.OnEnd.Connect([this] { _onPause.Disconnect(); });
}

void GamePauseAudioHandler::OnPause(bool paused) {
  if (paused) {
    _pausedByGamePause = _sfx->Playing();
    // Voices that something else has paused are left out, or the end of the game's pause would
    // wake them too early.
    std::erase_if(_pausedByGamePause, [](SoundController* voice) {
      return (!voice->Loop && !voice->IsWaiting()) || voice->IsPaused();
    });
    for (SoundController* voice : _pausedByGamePause) voice->Pause();
  } else {
    // The list is emptied as it is taken, so a repeated end of the pause resumes nothing.
    for (SoundController* voice : std::exchange(_pausedByGamePause, {})) voice->Resume();
  }
  _cryoFlame->SetPaused(paused);
}

}  // namespace Game::inline Sounds
