#pragma once
#include "Engine/Graphics/SortingGroup.hpp"
#include "Engine/UI/Canvas.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Infrastructure {

// Names the group that holds the body of an object. What belongs to the body hangs below it, what must stay
// in front of all bodies doesn't.
class SortingGroupComponent final : public Component {
 public:
  Ref<Engine::SortingGroup> SortingGroup;  // set by the template

  int GetSortingOrder() const { return SortingGroup ? SortingGroup->Order() : 0; }
  void SetSortingOrder(int order) {
    if (SortingGroup) SortingGroup->SetOrder(order);
  }
};

// The same for an object whose body is a canvas.
class CanvasSortingGroupComponent final : public Component {
 public:
  Ref<Canvas> _canvas;  // set by the template

  int GetSortingOrder() const { return _canvas->Order(); }
  void SetSortingOrder(int order) { _canvas->SetOrder(order); }
};

}  // namespace Game::inline Infrastructure
