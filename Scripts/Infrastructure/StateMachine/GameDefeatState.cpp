#include "Scripts/Infrastructure/StateMachine/GameDefeatState.hpp"

#include "Features/Levels/FinalCurtainUI.hpp"
#include "Scripts/Infrastructure/StateMachine/GameCleanupAndReloadState.hpp"

namespace Game {

Task<> GameDefeatState::Enter() {
  _levelSessionState->IsForceExit = false;
  _levelFinishProgressHandler->ResetProgress();
  co_await _gameUIHolder->FinalCurtain->ShowDefeatCurtainAsync();
  EnterState<GameCleanupAndReloadState>();
}

}  // namespace Game
