#pragma once
#include "Engine/Core/Task.hpp"

namespace Game {

class StateMachine;

// What a state machine can leave.
class IExitableState {
 public:
  virtual ~IExitableState() = default;
  virtual void Exit() = 0;
};

// What it can enter. The machine doesn't wait for the end of the routine.
class IState : public IExitableState {
 public:
  virtual Engine::Task<> Enter() = 0;
};

// A state that is entered with data, and one that has them for the next.
struct IPayloadStateData {
  virtual ~IPayloadStateData() = default;
};
class IPayloadState : public IExitableState {
 public:
  virtual Engine::Task<> Enter(IPayloadStateData& data) = 0;
};
class IPayloadStateDataSource {
 public:
  virtual ~IPayloadStateDataSource() = default;
  virtual IPayloadStateData& GetPayloadData() = 0;
};

// Is told which machine it belongs to.
class IHavingStateMachine {
 public:
  virtual ~IHavingStateMachine() = default;
  virtual void SetStateMachine(StateMachine& machine) = 0;
};

}  // namespace Game
