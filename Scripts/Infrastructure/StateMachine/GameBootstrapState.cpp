#include "Scripts/Infrastructure/StateMachine/GameBootstrapState.hpp"

#include "Scripts/Infrastructure/StateMachine/GameChooseGameModeState.hpp"

namespace Game {

Task<> GameBootstrapState::Enter() {
  _audioService->ResetPopupFilter();
  SetProgressText("Preparing interface...");
  _sceneService->ComponentsProvider()->EnableScene();
  EnterState<GameChooseGameModeState>();
  co_return;
}

}  // namespace Game
