#include "Scripts/Infrastructure/StateMachine/GamePreLevelState.hpp"

#include "Scripts/Infrastructure/StateMachine/GameStartState.hpp"

namespace Game {

Task<> GamePreLevelState::Enter() {
  _gameContextService->SetGameplay(false);
  SetProgressText("Building the level...");
  PlayAmbient();
  InitializePreLevelPanel();
  co_await HideLoadingScreenIfExist(true);
  co_await ShowPreLevelPopups();
  Subscribe();
}

void GamePreLevelState::Exit() { UnSubscribe(); }

void GamePreLevelState::PlayAmbient() {
  _audioService->UpdateMusicVolume(false);
  _audioService->PlayMainMenuMusic();
  MusicSoundType ambient = _levelAudioContext->AmbientMusic;
  if (ambient == MusicSoundType::None) _audioService->PauseMusic();
  else _audioService->UnpauseMusic(ambient);
}

void GamePreLevelState::InitializePreLevelPanel() {}

Task<> GamePreLevelState::ShowPreLevelPopups() { co_return; }

void GamePreLevelState::Subscribe() {}
void GamePreLevelState::UnSubscribe() {}

Task<> GamePreLevelState::StartLevel() {
  EnterState<GameStartState>();
  co_return;
}

}  // namespace Game
