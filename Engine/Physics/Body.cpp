/*
 * Keeps a body's settings in its own fields and passes them on to box2d while _body exists, so
 * setters work before that too. Angles are degrees outside and radians in box2d. Enabled and
 * Disabled register the body with Physics and as a watcher of its object's place, and PlaceChanged
 * reports moves from elsewhere.
 */
#include "Engine/Physics/Body.hpp"

#include <box2d/b2_body.h>

#include "Engine/Physics/Physics.hpp"
#include "Engine/World/World.hpp"

namespace Engine {

void Body::SetKind(Kind kind) {
  _kind = kind;
  if (!_body) return;
  // Read before the change and set again at the end, so that a new type and mass don't alter the
  // motion.
  Vec2 velocity = Velocity();
  _body->SetType(kind == Kind::Dynamic ? b2_dynamicBody : b2_kinematicBody);
  // SetType makes box2d work out the mass from the shapes, so ours has to be set again.
  World::Current().Physics().SetMassOf(*this);
  SetVelocity(velocity);
}

void Body::SetMass(float mass) {
  // Never 0, because AddImpulse divides by it.
  _mass = std::max(mass, 1e-4f);
  if (_body) World::Current().Physics().SetMassOf(*this);
}

void Body::SetGravityScale(float scale) {
  _gravityScale = scale;
  if (_body) _body->SetGravityScale(scale);
}

void Body::SetDamping(float damping) {
  _damping = damping;
  if (_body) _body->SetLinearDamping(damping);
}

void Body::SetFrozen(int freeze) {
  _frozen = freeze;
  if (freeze & FreezeRotation) _angularVelocity = 0;
  if (!_body) return;
  _body->SetFixedRotation(freeze & FreezeRotation);
  // SetFixedRotation recalculates the mass as well.
  World::Current().Physics().SetMassOf(*this);
}

Vec2 Body::Position() const {
  Vec2 place = Object().Position().XY();
  // If the object is still where it was last shown, the simulated position is the exact one;
  // otherwise somebody moved it and the object's place counts.
  bool movedByOthers = !_body || Distance(place, _shown.position) >= 1e-5f;
  return movedByOthers ? place : _now.position;
}

Vec2 Body::Velocity() const {
  if (!_body) return _velocity;
  return {_body->GetLinearVelocity().x, _body->GetLinearVelocity().y};
}

void Body::SetVelocity(Vec2 velocity) {
  _velocity = velocity;
  if (_body) _body->SetLinearVelocity({velocity.x, velocity.y});
}

float Body::AngularVelocity() const {
  return _body ? _body->GetAngularVelocity() * RadiansToDegrees : _angularVelocity;
}

void Body::SetAngularVelocity(float degreesPerSecond) {
  _angularVelocity = _frozen & FreezeRotation ? 0 : degreesPerSecond;
  if (_body) _body->SetAngularVelocity(_angularVelocity * DegreesToRadians);
}

void Body::SetAngularDamping(float damping) {
  _angularDamping = damping;
  if (_body) _body->SetAngularDamping(damping);
}

// Without a box2d body a force is lost, while an impulse is kept as velocity: 6 on a mass of 2
// adds 3.
void Body::AddForce(Vec2 force) {
  if (_body) _body->ApplyForceToCenter({force.x, force.y}, true);
}

void Body::AddImpulse(Vec2 impulse) {
  if (_body)
    _body->ApplyLinearImpulseToCenter({impulse.x, impulse.y}, true);
  else
    _velocity += impulse / _mass;
}

// Only notes the goal; nothing moves yet.
void Body::MoveTo(Vec2 position) {
  _goes = true;
  _goal = position;
}

void Body::SetSimulated(bool simulated) {
  _simulated = simulated;
  if (_body) _body->SetEnabled(simulated);
}

void Body::Enabled() {
  Object().AddPlaceWatcher(*this);
  World::Current().Physics().Add(*this);
}

void Body::Disabled() {
  World::Current().Physics().Remove(*this);
  Object().RemovePlaceWatcher(*this);
}

void Body::PlaceChanged() {
  Physics& physics = World::Current().Physics();
  // _moved keeps a body from being listed twice, and _showing leaves out changes made while
  // Physics itself shows places.
  if (_moved || physics._showing) return;
  _moved = true;
  physics._movedBodies.push_back(this);
}

}  // namespace Engine
