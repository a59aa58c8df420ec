#include "Scripts/Infrastructure/StateMachine/GameDefeatState.hpp"

#include "Scripts/Infrastructure/StateMachine/GameCleanupAndReloadState.hpp"

namespace Game {

Task<> GameDefeatState::Enter() {
  _levelSessionState->IsForceExit = false;
  _levelFinishProgressHandler->ResetProgress();
  EnterState<GameCleanupAndReloadState>();
  co_return;
}

}  // namespace Game
