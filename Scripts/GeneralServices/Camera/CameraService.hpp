/*
 * Gives the edges of the picture for rules and converts points between world and screen. The left
 * and right edges follow the rig, while CurrentPos and the conversions go by the camera itself,
 * with its shakes. Initialize comes first, as MainCamera throws without a camera.
 */
#pragma once
#include "Engine/Graphics/ScreenFit.hpp"
#include "Scripts/GeneralServices/Camera/ICameraService.hpp"

namespace Game {

class CameraService final : public ICameraService {
 public:
  Camera& MainCamera() const override;
  float MaxWorldXPos() const override { return RigX() + HalfPicture.x; }
  float MinWorldXPos() const override { return RigX() - HalfPicture.x; }
  // Measured from a world height of 0, whatever the height of the rig.
  float MaxWorldYPos() const override { return HalfPicture.y; }
  Vec3 CurrentPos() const override { return MainCamera().Object().Position(); }

  void Initialize() override;

  Vec2 WorldToViewportPoint(Vec2 world) const override;
  Vec2 WorldToScreenPoint(Vec2 world) const override { return MainCamera().WorldToWindow(world); }
  Vec2 ScreenToWorldPoint(Vec2 screen) const override { return MainCamera().WindowToWorld(screen); }

 private:
  // In world units: a layout 1000 pixels wide, at 100 pixels to the unit, would give 5 to each
  // side.
  static constexpr Vec2 HalfPicture = ScreenFit::LayoutSize / (2 * ScreenFit::PixelsPerUnit);

  // A shake is only seen: enemies come from the same place with and without it.
  float RigX() const { return MainCamera().Object().Parent()->Position().x; }

  Ref<Camera> _mainCamera;
};

}  // namespace Game
