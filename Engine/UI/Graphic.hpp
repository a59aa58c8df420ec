#pragma once
#include "Engine/UI/UIRect.hpp"

namespace Engine {

class DrawList;

// What an element shows. One that takes hits is found by the pointer, whether it can be seen or not.
class Graphic : public Component {
 public:
  Color Tint;
  bool TakesHits = false;

  UIRect& Rect() const { return Object().Get<UIRect>(); }

  // Fills its rectangle, in the space that `place` leads out of.
  virtual void Draw(DrawList& list, const Affine& place) = 0;
  // The size that its content wants. With a width, the height that goes with it.
  virtual Vec2 ContentSize([[maybe_unused]] float width = 0) const { return {}; }
};

}  // namespace Engine
