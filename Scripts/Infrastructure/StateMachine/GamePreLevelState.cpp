#include "Scripts/Infrastructure/StateMachine/GamePreLevelState.hpp"

#include "Features/Energy/EnergyShortageNotice.hpp"
#include "Features/Levels/FinalCurtainUI.hpp"
#include "Scripts/Infrastructure/StateMachine/GameStartState.hpp"

namespace Game {

Task<> GamePreLevelState::Enter() {
  _gameContextService->SetGameplay(false);
  SetProgressText("Building the level...");
  _cameraFollowService->SetCustomOffset(0);
  _cameraFollowService->SetCustomYOffset(CameraFollowService::LobbyYOffset);
  co_await _levelFactory->CreateLevel(_generalProgressService->LevelShowNumber());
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
  if (ambient == MusicSoundType::None)
    _audioService->PauseMusic();
  else
    _audioService->UnpauseMusic(ambient);
}

void GamePreLevelState::InitializePreLevelPanel() {
  _preLevelPanel = _gameUIHolder->PreLevelPanel;
  _levelScrollPanelController->Initialize();
  _preLevelPanel->StartButton->Localize(_localizationService->Localize(Localization::MainUI::PLAY));
  _preLevelPanel->Show();
  _preLevelPanel->StartButton->Show();
}

Task<> GamePreLevelState::ShowPreLevelPopups() {
  if (_gameUIHolder->FinalCurtain->IsShown()) co_await _gameUIHolder->FinalCurtain->HideAsync();
}

void GamePreLevelState::Subscribe() {
  _preLevelPanel->StartButton->OnClicked.Set([this] { StartFlow(StartLevel(), "The start of a level"); });
}

void GamePreLevelState::UnSubscribe() { _preLevelPanel->StartButton->OnClicked.Clear(); }

Task<> GamePreLevelState::StartLevel() {
  if (!_energyService->TrySpendForStart()) {
    EnergyShortageNotice::ShowAbove(_preLevelPanel->StartButton->Object());
    co_return;
  }
  _preLevelPanel->StartButton->Hide();
  EnterState<GameStartState>();
  co_return;
}

}  // namespace Game
