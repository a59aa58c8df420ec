#pragma once
#include "Engine/Graphics/Camera.hpp"
#include "Engine/Scene/SceneObject.hpp"
#include "Scripts/Game.hpp"

namespace Game {

// The game's camera, and what it shows of the world. Screen points are pixels of the window from the lower
// left.
class ICameraService {
 public:
  virtual ~ICameraService() = default;

  virtual Camera& MainCamera() const = 0;
  // The edges of the phone picture, for rules. A larger window shows more, and changes no battle.
  virtual float MaxWorldXPos() const = 0;
  virtual float MinWorldXPos() const = 0;
  virtual float MaxWorldYPos() const = 0;  // half its height
  virtual Vec3 CurrentPos() const = 0;

  virtual void Initialize() = 0;  // makes the camera; before anything else

  virtual Vec2 WorldToViewportPoint(Vec2 world) const = 0;  // pixels from the corner of what is seen
  virtual Vec2 WorldToScreenPoint(Vec2 world) const = 0;
  virtual Vec2 ScreenToWorldPoint(Vec2 screen) const = 0;
};

}  // namespace Game
