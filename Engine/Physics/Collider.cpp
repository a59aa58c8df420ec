/*
 * Passes a collider's settings and its coming and going on to the world's Physics, which builds
 * the fixtures. A changed setting of an active collider throws its fixture away and builds
 * another.
 */
#include "Engine/Physics/Collider.hpp"

#include "Engine/Physics/Physics.hpp"
#include "Engine/World/World.hpp"

namespace Engine {

void Collider::SetShape(const Shape& shape) {
  _shape = shape;
  Rebuild();
}

void Collider::SetTrigger(bool trigger) {
  if (_trigger == trigger) return;
  _trigger = trigger;
  Rebuild();
}

void Collider::SetFriction(float friction) {
  _friction = friction;
  Rebuild();
}

void Collider::SetSolidScale(float scale) {
  _solidScale = scale;
  Rebuild();
}

void Collider::Enabled() {
  Object().AddPlaceWatcher(*this);
  World::Current().Physics().Add(*this);
}

void Collider::Disabled() {
  World::Current().Physics().Remove(*this);
  Object().RemovePlaceWatcher(*this);
}

void Collider::Rebuild() {
  // While it is inactive the setting is only stored; Physics::Add builds from it later.
  if (!IsActive()) return;
  Physics& physics = World::Current().Physics();
  physics.Detach(*this);
  physics.Attach(*this);
}

void Collider::PlaceChanged() { World::Current().Physics().PlaceChanged(*this); }

}  // namespace Engine
