#include "Features/Levels/KestrowPreLevelPanel.hpp"
#include "Features/PlayerTower/KestrowGamePanel.hpp"
#include "Scripts/Infrastructure/StateMachine/GameStartState.hpp"

#include "Scripts/Infrastructure/StateMachine/GameLoopState.hpp"

namespace Game {

Task<> GameStartState::Enter() {
  _gameUIHolder->PreLevelPanel->Hide();
  _gameUIHolder->GamePanel->Show();
  EnterState<GameLoopState>();
  co_return;
}

}  // namespace Game
