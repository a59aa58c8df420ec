#include "Scripts/Infrastructure/StateMachine/GameLoopState.hpp"

#include "Features/LevelHud/LevelProgressBaseUI.hpp"
#include "Features/PlayerTower/Health/TowerHealthable.hpp"
#include "Features/PlayerTower/KestrowGamePanel.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Scripts/Infrastructure/StateMachine/GameDefeatState.hpp"
#include "Scripts/Infrastructure/StateMachine/GameTotalWinState.hpp"

namespace Game {

Task<> GameLoopState::Enter() {
  _gameContextService->SetGameplay(true);
  _isLevelWon = false;
  _audioService->SetGameplayState(true);
  PrepareTower();
  InitializeUI();
  PlayMusic();
  Subscribe();
  _enemyDropCurrency->SetEnabled(true);
  _tapAimService->Initialize();
  _updateRunnerService->Subscribe(*_tapAimService);
  _levelStagesController->StartStage();
  co_return;
}

void GameLoopState::Exit() {
  _audioService->SetGameplayState(false);
  _gameContextService->SetGameplay(false);
  StopMusic();
  _levelInfoPanelController->Unsubscribe();
  _expViewController->Unsubscribe();
  _enemyDropCurrency->SetEnabled(false);
  _updateRunnerService->Unsubscribe(*_tapAimService);
  _tapAimService->ResetOnLevelEnd();
  _ends.Clear();
}

void GameLoopState::PrepareTower() {
  _playerOnTowerService->CreateNew();
  _blockWeaponService->CreateStartWeapon();
  _towerLevelingStatsApplier->ApplyAllBeforeStart();
}

void GameLoopState::InitializeUI() {
  _levelInfoPanelController->RefreshAllInfo();
  _gameUIHolder->GamePanel->LevelProgressBaseUI->Initialize();
  _expViewController->Initialize();
  _enemyDropCurrency->ResetProgress();
}

void GameLoopState::PlayMusic() {
  StartFlow(_audioService->PauseMainMenuMusic(), "The end of the lobby's music");
  _audioService->UpdateMusicVolume(true);
  _audioService->PlayMusic(MusicSoundType::Ambience);
  _audioService->PlayThemeMusic(MusicSoundType::Gameplay);
}

void GameLoopState::StopMusic() {
  _audioService->StopMusic();
  if (!_isLevelWon) StartFlow(_audioService->PauseThemeMusic(), "The end of the run's music");
}

void GameLoopState::Subscribe() {
  _levelInfoPanelController->Subscribe();
  _ends += _endAttemptService->OnEndAttempt.Connect(this, &GameLoopState::EndAttempt);
  _ends += _levelStagesController->OnAllStagesCompleted.Connect(this, &GameLoopState::LevelWon);
  _ends += _towerHolder->Tower->TowerHealthable->OnDied.Connect(this, &GameLoopState::LevelLost);
}

void GameLoopState::LevelLost() {
  _levelStagesController->OnPlayerDied();
  EnterState<GameDefeatState>();
}

void GameLoopState::EndAttempt() {
  _levelSessionState->IsForceExit = true;
  LevelLost();
}

void GameLoopState::LevelWon() {
  _isLevelWon = true;
  EnterState<GameTotalWinState>();
}

}  // namespace Game
