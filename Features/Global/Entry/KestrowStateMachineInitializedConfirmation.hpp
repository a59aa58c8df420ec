#pragma once
#include "Scripts/Infrastructure/IInitializable.hpp"
#include "Scripts/Infrastructure/StateMachine/GameStateMachine.hpp"

namespace Game::inline Global {

// Bound last: when it is called, everything that the game's states may need is there.
class KestrowStateMachineInitializedConfirmation final : public IInitializable {
 public:
  void Initialize() override { _machine->ConfirmInitialization(); }

 private:
  Inject<GameStateMachine> _machine;
};

}  // namespace Game::inline Global
