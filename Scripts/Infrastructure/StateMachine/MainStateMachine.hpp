#pragma once
#include "Scripts/Infrastructure/StateMachine/ContainerStateMachine.hpp"

namespace Game {

// The program's states: its start, then the game.
class MainStateMachine final : public ContainerStateMachine {
 public:
  MainStateMachine();

 protected:
  void OnStateFailed(const std::exception_ptr& failure) override;
};

}  // namespace Game
