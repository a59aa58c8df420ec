#include "Scripts/GeneralServices/Camera/CameraService.hpp"

#include "Engine/Graphics/ScreenFit.hpp"
#include "Engine/Scene/Template.hpp"

namespace Game {
namespace {

// To follow something, the rig moves; shakes move the camera below it.
const Template CameraRig{"CameraRig", [](SceneObject& rig) { rig.AddChild("MainCamera").Add<Camera>(); }};

}  // namespace

void CameraService::Initialize() {
  if (!_mainCamera) _mainCamera = Instantiate(CameraRig).FindBelow<Camera>();
}

Camera& CameraService::MainCamera() const {
  if (!_mainCamera) throw std::logic_error("there is no camera before its Initialize");
  return *_mainCamera;
}

Vec2 CameraService::WorldToViewportPoint(Vec2 world) const {
  return MainCamera().WorldToView(world) * ScreenFit::Current().WorldArea().Size();
}

}  // namespace Game
