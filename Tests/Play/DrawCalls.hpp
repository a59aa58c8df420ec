#pragma once
#include "Engine/Graphics/Batches.hpp"
#include "Engine/Graphics/SceneRenderer.hpp"
#include "Engine/UI/Canvas.hpp"

namespace Game {

// No battle and no page takes more.
constexpr size_t MostDrawCalls = 60;

// For the picture that the player sees now.
inline size_t CountDrawCalls() {
  SceneRenderer scene;
  DrawList list;
  scene.Draw(list);
  Canvas::DrawOverlays(list);
  return Batches(list).calls.size();
}

}  // namespace Game
