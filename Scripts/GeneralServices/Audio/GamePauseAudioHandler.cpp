#include "Scripts/GeneralServices/Audio/GamePauseAudioHandler.hpp"

namespace Game::inline Sounds {

void GamePauseAudioHandler::Initialize() {
  _onPause = _timeScale->OnPauseStateChanged.Connect(this, &GamePauseAudioHandler::OnPause);
}

void GamePauseAudioHandler::OnPause(bool paused) {
  if (paused) {
    _pausedByGamePause = _sfx->Playing();
    std::erase_if(_pausedByGamePause,
                  [](SoundController* voice) { return !voice->Loop || voice->IsPaused(); });
    for (SoundController* loop : _pausedByGamePause) loop->Pause();
  } else {
    for (SoundController* loop : std::exchange(_pausedByGamePause, {})) loop->Resume();
  }
  _cryoFlame->SetPaused(paused);
}

}  // namespace Game::inline Sounds
