#pragma once
#include "Features/Levels/IGameUIHolder.hpp"
#include "Features/Levels/ILevelFinishProgressHandler.hpp"
#include "Features/Levels/ILevelSessionState.hpp"
#include "Scripts/Infrastructure/StateMachine/State.hpp"

namespace Game {

// The run is lost, or the player left it.
class GameDefeatState final : public State {
 public:
  Task<> Enter() override;

 private:
  Inject<IGameUIHolder> _gameUIHolder;
  Inject<ILevelSessionState> _levelSessionState;
  Inject<ILevelFinishProgressHandler> _levelFinishProgressHandler;
};

}  // namespace Game
