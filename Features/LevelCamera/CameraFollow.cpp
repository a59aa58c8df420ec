#include "Features/LevelCamera/CameraFollow.hpp"

#include "Features/PlayerTower/Movement/TowerMover.hpp"
#include "Features/PlayerTower/Tower.hpp"

namespace Game::inline LevelCamera {

void CameraFollow::Created() {
  _cameraTransform = _cameraService->MainCamera().Object().Parent();
  _startCameraPosition = _cameraTransform->Position().y;
  SetEnabled(false);
}

void CameraFollow::MoveToTarget() {
  if (!_gameplayHolderService || !_gameplayHolderService->Tower) return;
  _cameraTransform->SetPosition(
      {_gameplayHolderService->Tower->Mover->Pos().x + _cameraFollowService->CurrentXOffset,
       _startCameraPosition + _cameraFollowService->CurrentYOffset, _cameraTransform->Position().z});
}

}  // namespace Game::inline LevelCamera
