#pragma once
#include "Engine/Graphics/Drawable.hpp"
#include "Engine/Graphics/SceneRenderer.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Levels {

// What a wide window shows on both sides of the picture: the place goes on there, darker and without anybody.
class SideScenery final : public Drawable {
 public:
  SideScenery();
  void Draw(DrawList& list) override;
  Bounds WorldBounds() const override;

 private:
  SceneRenderer _place;
};

}  // namespace Game::inline Levels
