#include "Scripts/Infrastructure/StateMachine/GameLoopState.hpp"

#include "Features/LevelHud/KestrowGamePanel.hpp"
#include "Features/PlayerTower/Health/TowerHealthable.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Scripts/Infrastructure/StateMachine/GameDefeatState.hpp"
#include "Scripts/Infrastructure/StateMachine/GameTotalWinState.hpp"
#include "Scripts/Modules/Levels/IRunListener.hpp"

namespace Game {

// The order matters: the interface reads the prepared train, and all that asks whether the run is a continued
// one comes before FinishReviveProcess. A new feature is an IRunListener.
Task<> GameLoopState::Enter() {
  _gameContextService->SetGameplay(true);
  _isLevelWon = false;
  _audioService->SetGameplayState(true);
  PrepareTower();
  _cardChoicePanelController->Initialize();
  PlayMusic();
  InitializeUI();
  EnableGameplay();
  Subscribe();
  const bool isContinued = _reviveService->IsReviveProcess();
  if (!isContinued) ResetRunProgress();
  TellRunListeners(&IRunListener::RunStarted);
  _reviveService->FinishReviveProcess();
  _boostersPanelController->Show();
  auto startLessons = [this] { Run(_tutorialService->CheckGameplayTutor(), "The lessons of a run"); };
  if (isContinued) startLessons();               // one of them may point at a card that is due
  co_await _expViewController->OfferDueCards();  // a stop finds the train as they have left it
  _levelStagesController->StartStage();
  if (!isContinued) startLessons();  // the first one needs the battle
}

void GameLoopState::Exit() {
  _audioService->SetGameplayState(false);
  _gameContextService->SetGameplay(false);
  _tutorialService->StopGameplayTutor();  // only now, or a lesson would switch the guns on again
  StopMusic();
  DisableGameplay();
  Unsubscribe();
}

// The train of a continued run has its hero already.
void GameLoopState::PrepareTower() {
  if (!_reviveService->IsReviveProcess()) _playerOnTowerService->CreateNew();
  _towerLevelingStatsApplier->ApplyAllBeforeStart();
  _reviveService->RestoreSavedTowerHealth();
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

void GameLoopState::InitializeUI() {
  _gameUIHolder->GamePanel->Show();
  _boostersPanelController->Initialize();
  _expViewController->Initialize();
  _levelInfoPanelController->RefreshAllInfo();
}

void GameLoopState::EnableGameplay() {
  _tapAimService->Initialize();
  _enemyDropService->SetEnabled(true);
  _enemyDropCurrency->SetEnabled(true);
  _playerDeathPendingService->Enable();
}

void GameLoopState::DisableGameplay() {
  _enemyDropService->SetEnabled(false);
  _enemyDropCurrency->SetEnabled(false);
  _playerDeathPendingService->Disable();
}

void GameLoopState::Subscribe() {
  _levelInfoPanelController->Subscribe();
  _ends += _endAttemptService->OnEndAttempt.Connect(this, &GameLoopState::EndAttempt);
  _ends += _towerHolder->Tower->TowerHealthable->OnDied.Connect(this, &GameLoopState::LevelLost);
  _ends += _playerDeathPendingService->OnDeathConfirmed.Connect(this, &GameLoopState::LevelLost);
  _ends += _levelStagesController->OnAllStagesCompleted.Connect(this, &GameLoopState::LevelWon);
  _updateRunnerService->Subscribe(*_tapAimService);
}

void GameLoopState::Unsubscribe() {
  _expViewController->Unsubscribe();
  _boostersPanelController->Unsubscribe();
  _levelInfoPanelController->Unsubscribe();
  _ends.Clear();
  _updateRunnerService->Unsubscribe(*_tapAimService);
}

void GameLoopState::ResetRunProgress() {
  _enemyDropCurrency->ResetProgress();
  _levelRunRewardsService->Reset();
}

void GameLoopState::LevelLost() { EnterState<GameDefeatState>(); }

void GameLoopState::EndAttempt() {
  if (_levelRewardService->IsVictoryPaid()) return;  // the final stop is about to end
  _levelSessionState->IsForceExit = true;
  LevelLost();
}

void GameLoopState::LevelWon() {
  _isLevelWon = true;
  EnterState<GameTotalWinState>();
}

}  // namespace Game
