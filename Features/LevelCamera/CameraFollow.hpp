#pragma once
#include "Engine/Tween/Tween.hpp"
#include "Features/LevelCamera/CameraFollowService.hpp"
#include "Scripts/GeneralServices/Camera/ICameraService.hpp"
#include "Scripts/Modules/Levels/ITowerHolder.hpp"

namespace Game::inline LevelCamera {

// Moves the camera's rig, so that shakes, which move the camera itself, never get in its way.
class CameraFollow final : public Component {
 public:
  // At once: the picture neither stays behind nor looks ahead.
  void JumpToTarget();
  // The rig at once as well; only the picture takes its time.
  void GlideToTarget();

 protected:
  void Created() override;
  void LateFrame() override {
    MoveToTarget();
    Lead();
  }

 private:
  void MoveToTarget();
  // The picture stays behind when the train sets off, and looks ahead when it brakes.
  void Lead();
  void ShowLead();

  Inject<CameraFollowService> _cameraFollowService;
  InGame<ITowerHolder> _gameplayHolderService;
  Inject<ICameraService> _cameraService;
  Ref<SceneObject> _cameraTransform;  // the rig
  float _startCameraPosition = 0;     // its height
  float _usualSpeed = 0;              // of the train, a little ago
  float _lead = 0;
  Vec2 _away;  // units from its place, while the picture still glides
  Tween _glide;
};

}  // namespace Game::inline LevelCamera
