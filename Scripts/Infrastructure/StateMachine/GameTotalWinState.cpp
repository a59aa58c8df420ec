#include "Scripts/Infrastructure/StateMachine/GameTotalWinState.hpp"

#include "Features/Levels/FinalCurtainUI.hpp"
#include "Scripts/Infrastructure/StateMachine/GameCleanupAndReloadState.hpp"

namespace Game {

Task<> GameTotalWinState::Enter() {
  CompleteLevel();
  co_await _gameUIHolder->FinalCurtain->ShowWinCurtainAsync();
  _levelFinishProgressHandler->ResetProgress();
  EnterState<GameCleanupAndReloadState>();
}

void GameTotalWinState::CompleteLevel() {
  _levelContext->NeedUnloadLevel = true;
  _levelFinishProgressHandler->SaveProgress();
}

}  // namespace Game
