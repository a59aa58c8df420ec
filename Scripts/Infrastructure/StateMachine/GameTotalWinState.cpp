/*
 * Ends a won level: CompleteLevel records the win, then the result panel and the curtain are shown
 * one after the other, and the progress is reset before the scene is reloaded.
 */
#include "Scripts/Infrastructure/StateMachine/GameTotalWinState.hpp"

#include "Features/LevelHud/KestrowGamePanel.hpp"
#include "Features/Levels/FinalCurtainUI.hpp"
#include "Features/Levels/Locations/LocationConfig.hpp"
#include "Scripts/Infrastructure/StateMachine/GameCleanupAndReloadState.hpp"

namespace Game {

Task<> GameTotalWinState::Enter() {
  // Before the first wait, so the win is already reported and saved if a panel fails.
  CompleteLevel();
  _enemyLootDropper->CollectRemainingLoot();
  _lobbyPictures->Load();
  co_await _levelResultPanelProvider->Show(true);
  co_await _gameUIHolder->FinalCurtain->ShowWinCurtainAsync();
  _levelFinishProgressHandler->ResetProgress();
  EnterState<GameCleanupAndReloadState>();
}

void GameTotalWinState::CompleteLevel() {
  _gameUIHolder->GamePanel->TopUIVisible(false);
  _levelContext->NeedUnloadLevel = true;
  _analyticsService->LevelCompleted(_levelContext->Location->DisplayName);
  _levelFinishProgressHandler->SaveProgress();
}

}  // namespace Game
