/*
 * Makes the scene renderer's remembered order stale when a group's number changes or it comes or
 * goes.
 */
#include "Engine/Graphics/SortingGroup.hpp"

#include "Engine/Graphics/SceneRenderer.hpp"

namespace Engine {

void SortingGroup::SetOrder(int order) {
  if (_order != order) SceneRenderer::OrderChanged();
  _order = order;
}

void SortingGroup::Enabled() { SceneRenderer::OrderChanged(); }
void SortingGroup::Disabled() { SceneRenderer::OrderChanged(); }

}  // namespace Engine
