#pragma once
#include "Engine/Scene/SceneObject.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline PlayerTower {

// A wheel that rolls without sliding.
class Wheel final : public Component {
 public:
  // ---- set by the template
  float radius = 0.5f;
  Ref<SceneObject> rim;  // what turns; the light on it stays
};

}  // namespace Game::inline PlayerTower
