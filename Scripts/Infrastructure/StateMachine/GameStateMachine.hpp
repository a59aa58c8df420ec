#pragma once
#include "Scripts/Infrastructure/StateMachine/ContainerStateMachine.hpp"

namespace Game {

// The cycle of levels: lobby, run, result, lobby. There is one for each game scene.
class GameStateMachine final : public ContainerStateMachine {
 public:
  GameStateMachine();

  // Begins to tick.
  void SetupNewToken() override;

 protected:
  // A run that can't go on leads back to the lobby.
  void OnStateFailed(const std::exception_ptr& failure) override;

 private:
  Task<> TickFrames();
  Task<> TickSteps();
};

}  // namespace Game
