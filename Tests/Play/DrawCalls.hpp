#pragma once
#include "Engine/Graphics/Batches.hpp"
#include "Engine/Graphics/SceneRenderer.hpp"
#include "Engine/UI/Canvas.hpp"

namespace Game {

// No battle and no page takes more.
constexpr size_t MostDrawCalls = 60;

// The picture that the player sees now.
inline DrawList DrawScreen() {
  SceneRenderer scene;
  DrawList list;
  scene.Draw(list);
  Canvas::DrawOverlays(list);
  return list;
}

inline size_t CountDrawCalls() { return Batches(DrawScreen()).calls.size(); }

}  // namespace Game
