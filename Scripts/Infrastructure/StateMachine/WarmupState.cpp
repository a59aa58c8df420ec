#include "Scripts/Infrastructure/StateMachine/WarmupState.hpp"

#include "Scripts/Infrastructure/StateMachine/ClassicGameState.hpp"

namespace Game {

Task<> WarmupState::Enter() {
  SetProgressText("Warming up graphics...");
  EnterState<ClassicGameState>();
  co_return;
}

}  // namespace Game
