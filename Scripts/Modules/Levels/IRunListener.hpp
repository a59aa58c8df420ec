#pragma once

namespace Game::inline Levels {

// A service that follows the runs. Bind it under this interface, in the program's container or the game
// scene's: the program's are called first, each in the order of binding.
class IRunListener {
 public:
  virtual ~IRunListener() = default;

  // The train stands ready and the first stage is about to begin, also in a continued run.
  virtual void RunStarted() {}
  // The level is about to be destroyed: take back what flies, burns or sounds. May come without RunStarted.
  virtual void RunEnded() {}
  // The run was won, lost or given up: forget what it has saved.
  virtual void RunReset() {}
};

// TellRunListeners(&IRunListener::RunStarted)
void TellRunListeners(void (IRunListener::*moment)());

}  // namespace Game::inline Levels
