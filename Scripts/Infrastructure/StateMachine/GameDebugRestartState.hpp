#pragma once
#include "Features/Levels/ILevelFinishProgressHandler.hpp"
#include "Scripts/Infrastructure/StateMachine/GameCleanupAndReloadState.hpp"

namespace Game {

// For developers: drops the run and starts anew from the lobby.
class GameDebugRestartState final : public State {
 public:
  Task<> Enter() override {
    _levelFinishProgressHandler->ResetProgress();
    EnterState<GameCleanupAndReloadState>();
    co_return;
  }

 private:
  Inject<ILevelFinishProgressHandler> _levelFinishProgressHandler;
};

}  // namespace Game
