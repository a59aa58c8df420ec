/*
 * Creates the object that carries CameraFollow and hands each request on to it. Initialize must
 * run first, because the requests use that reference without a check.
 */
#include "Features/LevelCamera/CameraFollowService.hpp"

#include "Engine/Scene/Template.hpp"
#include "Features/LevelCamera/CameraFollow.hpp"

namespace Game::inline LevelCamera {
namespace {

const Template Follower{"CameraFollow", [](SceneObject& root) { root.Add<CameraFollow>(); }};

}  // namespace

void CameraFollowService::Initialize() {
  // The container is the one that was current when this service was constructed.
  _cameraFollow = Instantiate<CameraFollow>(Follower, {.Services = _container});
}

void CameraFollowService::SetCameraFollowEnabled(bool enabled) { _cameraFollow->SetEnabled(enabled); }

void CameraFollowService::ForceUpdateCameraPosition() { _cameraFollow->JumpToTarget(); }
void CameraFollowService::GlideToPosition() { _cameraFollow->GlideToTarget(); }

}  // namespace Game::inline LevelCamera
