#pragma once
#include "Features/LevelCamera/CameraFollowService.hpp"
#include "Features/Levels/IGameUIHolder.hpp"
#include "Features/Levels/ILevelContext.hpp"
#include "Scripts/Infrastructure/StateMachine/State.hpp"

namespace Game {

// Turns the lobby into the road.
class GameStartState final : public State {
 public:
  Task<> Enter() override;

 private:
  Inject<IGameUIHolder> _gameUIHolder;
  Inject<ILevelContext> _levelContext;
  Inject<CameraFollowService> _cameraFollowService;
};

}  // namespace Game
