#include "Scripts/Infrastructure/StateMachine/GameTotalWinState.hpp"

#include "Scripts/Infrastructure/StateMachine/GameCleanupAndReloadState.hpp"

namespace Game {

Task<> GameTotalWinState::Enter() {
  CompleteLevel();
  _levelFinishProgressHandler->ResetProgress();
  EnterState<GameCleanupAndReloadState>();
  co_return;
}

void GameTotalWinState::CompleteLevel() {
  _levelContext->NeedUnloadLevel = true;
  _levelFinishProgressHandler->SaveProgress();
}

}  // namespace Game
