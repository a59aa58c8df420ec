/*
 * Pulls the bodies it is handed towards a set speed along a surface; the collider points back at
 * the effector while that is enabled.
 */
#include "Engine/Physics/SurfaceEffector.hpp"

#include "Engine/Physics/Body.hpp"

namespace Engine {

void SurfaceEffector::Created() {
  if (!Surface) Surface = Object().Find<Collider>();
}

void SurfaceEffector::Enabled() {
  if (Surface) Surface->_effector = this;
}

void SurfaceEffector::Disabled() {
  // Another effector may have taken over the collider since; its claim stays.
  if (Surface && Surface->_effector == this) Surface->_effector = nullptr;
}

bool SurfaceEffector::Drags(const Collider& other) const {
  const Body* body = other.AttachedBody();
  return body && body->GetKind() == Body::Kind::Dynamic && Layers.Has(other._layer);
}

void SurfaceEffector::Drag(const Collider& other, Vec2 normal) const {
  Body* body = other.AttachedBody();
  Vec2 along{normal.y, -normal.x};
  Body* own = Surface->AttachedBody();
  // At Speed 5 a body moving along at 1 lacks 4, and a ForceScale of 0.1 adds 0.4.
  float missing = Speed - Dot(body->Velocity() - (own ? own->Velocity() : Vec2{}), along);
  body->AddImpulse(along * (missing * ForceScale * body->Mass()));
}

}  // namespace Engine
