#pragma once
#include "Engine/Core/Math.hpp"
#include "Engine/Scene/Component.hpp"

namespace Engine {

class DrawList;

// Something that the camera draws: a sprite, a trail, particles, a whole canvas. All stand on one scale of
// orders; equal orders are drawn as they stand in the tree. A SortingGroup above makes a subtree one thing.
class Drawable : public Component {
 public:
  int Order() const { return _order; }
  void SetOrder(int order);

  // Adds its triangles in world space.
  virtual void Draw(DrawList& list) = 0;
  // What is outside the camera's view isn't drawn. Empty bounds are never drawn.
  virtual Bounds WorldBounds() const = 0;
  // Whether it draws the drawables below its object itself, as a canvas does.
  virtual bool DrawsItsChildren() const { return false; }

 protected:
  explicit Drawable(int order = 0) : Component(DrawRole::Drawable), _order(order) {}

 private:
  int _order;
};

}  // namespace Engine
