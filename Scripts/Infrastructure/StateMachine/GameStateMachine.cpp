/*
 * Registers the states of a game scene's machine, drives them with two endless loops and decides
 * where a failed state leads. SetupNewToken starts the loops as flows of the machine, so they end
 * with its token. One loop runs the transitions and Update, the other FixedUpdate.
 */
#include "Scripts/Infrastructure/StateMachine/GameStateMachine.hpp"

#include "Engine/World/Waits.hpp"
#include "Scripts/Infrastructure/Entry/ProgressComponent.hpp"
#include "Scripts/Infrastructure/StateMachine/GameBootstrapState.hpp"
#include "Scripts/Infrastructure/StateMachine/GameChooseGameModeState.hpp"
#include "Scripts/Infrastructure/StateMachine/GameDebugRestartState.hpp"
#include "Scripts/Infrastructure/StateMachine/GameDefeatState.hpp"
#include "Scripts/Infrastructure/StateMachine/GameLoopState.hpp"
#include "Scripts/Infrastructure/StateMachine/GameOnlyCleanupState.hpp"
#include "Scripts/Infrastructure/StateMachine/GamePreLevelState.hpp"
#include "Scripts/Infrastructure/StateMachine/GameStartState.hpp"
#include "Scripts/Infrastructure/StateMachine/GameTotalWinState.hpp"

namespace Game {

GameStateMachine::GameStateMachine() {
  Add<GameBootstrapState>();
  Add<GameChooseGameModeState>();
  Add<GamePreLevelState>();
  Add<GameStartState>();
  Add<GameLoopState>();
  Add<GameDefeatState>();
  Add<GameTotalWinState>();
  Add<GameCleanupAndReloadState>();
  Add<GameOnlyCleanupState>();
  Add<GameDebugRestartState>();
}

// From the lobby there is no way back.
void GameStateMachine::OnStateFailed(const std::exception_ptr& failure) {
  // Only these four are followed by a reload. A failure of GameCleanupAndReloadState itself is
  // shown instead, so a broken reload can't start itself over and over.
  if (TryGetState<GameStartState>() == ActiveState() || TryGetState<GameLoopState>() == ActiveState() ||
      TryGetState<GameDefeatState>() == ActiveState() || TryGetState<GameTotalWinState>() == ActiveState())
    EnterState<GameCleanupAndReloadState>();
  else
    ProgressComponent::ShowFailure(failure);
}

void GameStateMachine::SetupNewToken() {
  // The token is renewed first, because StartFlow ties each loop to the token that is current at
  // that moment.
  StateMachine::SetupNewToken();
  StartFlow(TickFrames(), "The game machine's frames");
  StartFlow(TickSteps(), "The game machine's steps");
}

Task<> GameStateMachine::TickFrames() {
  for (;;) {
    co_await NextFrame();
    UpdateMachine();
  }
}

Task<> GameStateMachine::TickSteps() {
  for (;;) {
    co_await NextStep();
    UpdateFixedMachine();
  }
}

}  // namespace Game
