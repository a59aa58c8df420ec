/*
 * Puts the camera's rig on the train late in each frame, then shifts only the picture through the
 * camera's Lead. That shift sums up a share of the x offset, a lag that follows changes of speed,
 * and what is left of a glide. A jump clears the lag and the glide.
 */
#include "Features/LevelCamera/CameraFollow.hpp"

#include "Engine/Tween/ValueTween.hpp"
#include "Engine/World/World.hpp"
#include "Features/PlayerTower/Movement/TowerMover.hpp"
#include "Features/PlayerTower/Tower.hpp"

namespace Game::inline LevelCamera {
namespace {

constexpr float TailRoom = -0.08f;                         // of the offset: nothing of the train is cut off
constexpr float LeadSeconds = 0.05f;                       // of the speed that was won or lost
constexpr float MostBehind = 0.4f, MostAhead = 0.25f;      // units
constexpr float SpeedMemory = 0.9f, LeadSoftness = 0.25f;  // seconds
constexpr float GlideSeconds = 0.5f;

}  // namespace

void CameraFollow::Created() {
  _cameraTransform = _cameraService->MainCamera().Object().Parent();
  _startCameraPosition = _cameraTransform->Position().y;
  SetEnabled(false);
}

void CameraFollow::JumpToTarget() {
  _glide.Kill();
  MoveToTarget();
  _usualSpeed = _lead = 0;
  _away = {};
  ShowLead();
}

void CameraFollow::GlideToTarget() {
  const Camera& camera = _cameraService->MainCamera();
  const Vec2 start = camera.Picture().Center();
  JumpToTarget();
  // The centre was read before the jump, so the picture starts where it was: from x 2 to x 5 this
  // is -3, which the tween brings to 0.
  _away = start - camera.Picture().Center();
  ShowLead();
  _glide = TweenProperty(*this, &CameraFollow::_away, {}, GlideSeconds).Ease(Ease::InOutSine).Unscaled();
}

void CameraFollow::MoveToTarget() {
  if (!_gameplayHolderService || !_gameplayHolderService->Tower) return;
  _cameraTransform->SetPosition(
      {_gameplayHolderService->Tower->Mover->Pos().x + _cameraFollowService->CurrentXOffset,
       _startCameraPosition + _cameraFollowService->CurrentYOffset, _cameraTransform->Position().z});
}

void CameraFollow::Lead() {
  if (!_gameplayHolderService || !_gameplayHolderService->Tower) return;
  float seconds = World::Current().Clock().FrameSeconds();
  float speed = _gameplayHolderService->Tower->Mover->GetCurrentVelocityX();
  // Setting off from 0 to 4 gives -0.2. Braking from 10 to 4 gives 0.3, cut to 0.25.
  float wanted = std::clamp((_usualSpeed - speed) * LeadSeconds, -MostBehind, MostAhead);
  // The cap at 1 keeps a long frame from overshooting the target.
  _usualSpeed += (speed - _usualSpeed) * std::min(seconds / SpeedMemory, 1.0f);
  _lead += (wanted - _lead) * std::min(seconds / LeadSoftness, 1.0f);
  ShowLead();
}

void CameraFollow::ShowLead() {
  _cameraService->MainCamera().Lead =
      _away + Vec2{_cameraFollowService->CurrentXOffset * TailRoom + _lead, 0};
}

}  // namespace Game::inline LevelCamera
