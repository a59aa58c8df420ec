#include "Scripts/Infrastructure/StateMachine/GameStartState.hpp"

#include "Features/LevelCamera/ParallaxController.hpp"
#include "Features/Levels/KestrowPreLevelPanel.hpp"
#include "Features/Levels/LevelData.hpp"
#include "Features/PlayerTower/KestrowGamePanel.hpp"
#include "Scripts/Infrastructure/StateMachine/GameLoopState.hpp"

namespace Game {

Task<> GameStartState::Enter() {
  _cameraFollowService->SetCameraFollowEnabled(true);
  _cameraFollowService->SetCustomOffset(CameraFollowService::LevelOffset);
  _cameraFollowService->SetCustomYOffset(0);
  _cameraFollowService->ForceUpdateCameraPosition();
  _levelContext->CurrentLevel->parallax->StartMoveParallax();
  _gameUIHolder->PreLevelPanel->Hide();
  _gameUIHolder->GamePanel->Show();
  EnterState<GameLoopState>();
  co_return;
}

}  // namespace Game
