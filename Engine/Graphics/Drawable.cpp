/*
 * Changes a drawable's order and tells SceneRenderer only when the number differs.
 */
#include "Engine/Graphics/Drawable.hpp"

#include "Engine/Graphics/SceneRenderer.hpp"

namespace Engine {

void Drawable::SetOrder(int order) {
  if (_order != order) SceneRenderer::OrderChanged();
  _order = order;
}

}  // namespace Engine
