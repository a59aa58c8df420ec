#pragma once
#include "Scripts/GeneralServices/Camera/ICameraService.hpp"

namespace Game {

class CameraService final : public ICameraService {
 public:
  Camera& MainCamera() const override;
  float MaxWorldXPos() const override { return MainCamera().View().max.x - Shaken(); }
  float MinWorldXPos() const override { return MainCamera().View().min.x - Shaken(); }
  float MaxWorldYPos() const override { return MainCamera().View().Size().y / 2; }
  Vec3 CurrentPos() const override { return MainCamera().Object().Position(); }

  void Initialize() override;

  Vec2 WorldToViewportPoint(Vec2 world) const override;
  Vec2 WorldToScreenPoint(Vec2 world) const override { return MainCamera().WorldToWindow(world); }
  Vec2 ScreenToWorldPoint(Vec2 screen) const override { return MainCamera().WindowToWorld(screen); }

 private:
  // A shake is only seen: raiders come from the same place with and without it.
  float Shaken() const { return MainCamera().Object().LocalPosition().x; }

  Ref<Camera> _mainCamera;
};

}  // namespace Game
