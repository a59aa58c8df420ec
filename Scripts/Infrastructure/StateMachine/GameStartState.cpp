/*
 * Leads from the lobby into the run: Enter readies the game panel, puts the camera on the road,
 * swaps the panels, reports the start and goes straight on to GameLoopState. ShowRoad is a free
 * function because GymGameState shows its road with it too.
 */
#include "Scripts/Infrastructure/StateMachine/GameStartState.hpp"

#include "Features/LevelCamera/ParallaxController.hpp"
#include "Features/LevelHud/KestrowGamePanel.hpp"
#include "Features/Levels/KestrowPreLevelPanel.hpp"
#include "Features/Levels/Locations/LocationConfig.hpp"
#include "Features/ProgressMap/LevelProgressBaseUI.hpp"
#include "Scripts/Infrastructure/StateMachine/GameLoopState.hpp"
#include "Scripts/Modules/Levels/LevelData.hpp"

namespace Game {

Task<> GameStartState::Enter() {
  _gameUIHolder->GamePanel->LevelProgressBaseUI->Initialize();
  // IsShown has to be asked before Hide below, or the camera would jump where the player should
  // see it glide.
  ShowRoad(*_cameraFollowService, *_levelContext->CurrentLevel, _gameUIHolder->PreLevelPanel->IsShown());
  _levelInfoPanelController->RefreshAllInfo();
  _gameUIHolder->PreLevelPanel->Hide();
  _gameUIHolder->GamePanel->Show();
  _analyticsService->LevelStarted(_levelContext->Location->DisplayName);
  // Last, because it leaves this state at once.
  EnterState<GameLoopState>();
  co_return;
}

void ShowRoad(CameraFollowService& camera, LevelData& level, bool fromLobby) {
  camera.SetCameraFollowEnabled(true);
  camera.SetCustomOffset(CameraFollowService::LevelOffset);
  camera.SetCustomYOffset(0);
  fromLobby ? camera.GlideToPosition() : camera.ForceUpdateCameraPosition();
  level.parallax->StartMoveParallax();
}

}  // namespace Game
