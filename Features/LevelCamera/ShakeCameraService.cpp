/*
 * Runs the shakes on the camera's own object, with one tween for the light kind and one for the
 * strong.
 */
#include "Features/LevelCamera/ShakeCameraService.hpp"

namespace Game::inline LevelCamera {

void ShakeCameraService::Shake(Tween& kind, struct Engine::Shake shake) {
  if (_settings) shake.strength = shake.strength * _settings->ShakeStrength();
  // Both end before the new one begins, as they would move the same object.
  _camShakeTween.Complete();
  _powerCamShakeTween.Complete();
  SceneObject& camera = _cameraService->MainCamera().Object();
  kind = TweenShakeMove(camera, shake).OnDone([&camera] { camera.SetLocalPosition({}); });
}

void ShakeCameraService::ShakeLightly(const struct Engine::Shake& shake) {
  if (_powerCamShakeTween.IsOver()) Shake(_camShakeTween, shake);
}

}  // namespace Game::inline LevelCamera
