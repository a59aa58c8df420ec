#pragma once
#include "Features/LevelCamera/CameraFollowService.hpp"
#include "Features/LevelHud/LevelInfoPanelController.hpp"
#include "Scripts/GeneralServices/Analytics/IAnalyticsService.hpp"
#include "Scripts/Infrastructure/StateMachine/State.hpp"
#include "Scripts/Modules/Levels/IGameUIHolder.hpp"
#include "Scripts/Modules/Levels/ILevelContext.hpp"

namespace Game {

// Turns the lobby into the road.
class GameStartState final : public State {
 public:
  Task<> Enter() override;

 private:
  Inject<IGameUIHolder> _gameUIHolder;
  Inject<ILevelContext> _levelContext;
  Inject<IAnalyticsService> _analyticsService;
  Inject<CameraFollowService> _cameraFollowService;
  Inject<LevelInfoPanelController> _levelInfoPanelController;
};

// The camera goes with the train, and the scenery past it. Whoever sees the lobby glides there.
void ShowRoad(CameraFollowService& camera, LevelData& level, bool fromLobby);

}  // namespace Game
