#include "Scripts/Infrastructure/StateMachine/GameStartState.hpp"

#include "Scripts/Infrastructure/StateMachine/GameLoopState.hpp"

namespace Game {

Task<> GameStartState::Enter() {
  EnterState<GameLoopState>();
  co_return;
}

}  // namespace Game
