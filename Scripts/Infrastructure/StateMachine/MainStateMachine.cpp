/*
 * Registers the program's top-level states and shows the player a failure of the active one.
 */
#include "Scripts/Infrastructure/StateMachine/MainStateMachine.hpp"

#include "Scripts/Infrastructure/Entry/ProgressComponent.hpp"
#include "Scripts/Infrastructure/StateMachine/BootstrapState.hpp"
#include "Scripts/Infrastructure/StateMachine/ClassicGameState.hpp"
#include "Scripts/Infrastructure/StateMachine/GymGameState.hpp"
#include "Scripts/Infrastructure/StateMachine/WarmupState.hpp"

namespace Game {

MainStateMachine::MainStateMachine() {
  Add<BootstrapState>();
  Add<WarmupState>();
  Add<ClassicGameState>();
  Add<GymGameState>();
}

// Enters no other state: the failed one stays active behind the message until something else
// changes it.
void MainStateMachine::OnStateFailed(const std::exception_ptr& failure) {
  ProgressComponent::ShowFailure(failure);
}

}  // namespace Game
