#pragma once
#include "Features/Levels/ICleanUpService.hpp"
#include "Scripts/Infrastructure/StateMachine/State.hpp"

namespace Game {

// The last state of a machine whose scene is about to end.
class GameOnlyCleanupState final : public State {
 public:
  Task<> Enter() override {
    _cleanUpService->CleanUp();
    co_return;
  }

 private:
  Inject<ICleanUpService> _cleanUpService;
};

}  // namespace Game
