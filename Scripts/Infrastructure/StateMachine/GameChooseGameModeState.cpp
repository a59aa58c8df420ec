/*
 * Sets the level mode to classic and goes straight on to the lobby, without waiting for anything.
 */
#include "Scripts/Infrastructure/StateMachine/GameChooseGameModeState.hpp"

#include "Scripts/Infrastructure/StateMachine/GamePreLevelState.hpp"

namespace Game {

Task<> GameChooseGameModeState::Enter() {
  _gameplayHolderService->LevelMode = LevelMode::classic;
  EnterState<GamePreLevelState>();
  co_return;
}

}  // namespace Game
