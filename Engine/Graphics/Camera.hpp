#pragma once
#include "Engine/Core/Math.hpp"
#include "Engine/Scene/Component.hpp"
#include "Engine/Scene/Layers.hpp"

namespace Engine {

// Shows the world around its object in the window, 9 x 20 units or more as ScreenFit says. The object hangs
// below a rig: whoever follows something moves the rig, shakes move the camera itself.
class Camera final : public Component {
 public:
  // The camera of the game: the first active one, or none.
  static Camera* Main();

  LayerMask Layers = LayerMask::Everything();  // whose drawables it shows

  // The edges of what is seen, in the world.
  Bounds View() const;

  // Units by which the picture runs ahead of that. Taps follow the picture, View doesn't: it is for rules.
  Vec2 Lead;
  Bounds Picture() const;

  // Window points are pixels from the lower left, view points go from 0 to 1 across what is seen.
  Vec2 WorldToWindow(Vec2 world) const;
  Vec2 WindowToWorld(Vec2 window) const;
  Vec2 WorldToView(Vec2 world) const;
  Vec2 ViewToWorld(Vec2 view) const;
  // For DrawList::SetView.
  Affine ToScreen() const;

 protected:
  void Enabled() override;
  void Disabled() override;
};

}  // namespace Engine
