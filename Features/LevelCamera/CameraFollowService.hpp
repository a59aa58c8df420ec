#pragma once
#include "Scripts/Game.hpp"
#include "Scripts/Infrastructure/IInitializable.hpp"

namespace Game::inline LevelCamera {

class CameraFollow;

// Keeps the camera on the train, with offsets in units.
class CameraFollowService final : public IInitializable {
 public:
  static constexpr float LevelOffset = 3;  // x, on the road: the train stands at the left

  static constexpr float LobbyYOffset = -4.4f;  // the train stands above the levels

  float CurrentXOffset = 0;
  float CurrentYOffset = 0;  // 0 shows the road as in a run

  void Initialize() override;

  void SetCameraFollowEnabled(bool enabled);
  void StopCameraFollow() { SetCameraFollowEnabled(false); }
  void SetCustomOffset(float x) { CurrentXOffset = x; }
  void SetCustomYOffset(float y) { CurrentYOffset = y; }
  // At once, also while it doesn't follow.
  void ForceUpdateCameraPosition();
  // The same for all rules, but what one sees glides there in half a second.
  void GlideToPosition();

 private:
  Container* const _container = Container::Current();
  Ref<CameraFollow> _cameraFollow;
};

}  // namespace Game::inline LevelCamera
