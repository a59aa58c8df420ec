#pragma once
#include "Engine/Scene/SceneObject.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline PlayerTower {

// What the camera follows.
class CameraTarget : public Component {
 public:
  Vec2 Pos() const { return Object().Position().XY(); }
};

}  // namespace Game::inline PlayerTower
