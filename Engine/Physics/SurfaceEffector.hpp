#pragma once
#include "Engine/Physics/Collider.hpp"
#include "Engine/Scene/Layers.hpp"

namespace Engine {

// Carries bodies of chosen layers along the surface of a collider on the same object, like a belt around it.
// Positive speed runs to the right on top, down on the right side.
class SurfaceEffector final : public Component {
 public:
  LayerMask Layers = LayerMask::Everything();
  float Speed = 0;          // units a second along the surface
  float ForceScale = 0.1f;  // the part of the missing speed that one step gives
  // The collider whose surface it is; without it the first on the object.
  Ref<Collider> Surface;

 protected:
  void Created() override;
  void Enabled() override;
  void Disabled() override;

 private:
  friend class Physics;
  bool Drags(const Collider& other) const;
  void Drag(const Collider& other, Vec2 normal) const;
};

}  // namespace Engine
