#pragma once
#include <vector>

#include "Engine/Scene/SceneObject.hpp"

class b2Body;

namespace Engine {

class Collider;

// Moves its object by the laws of physics. The colliders on the object and below it are its outline.
class Body final : public Component, private PlaceWatcher {
 public:
  enum class Kind { Dynamic, Kinematic };
  enum Freeze { FreezeNothing = 0, FreezeX = 1, FreezeY = 2, FreezeRotation = 4, FreezeAll = 7 };

  Kind GetKind() const { return _kind; }
  void SetKind(Kind kind);
  float Mass() const { return _mass; }
  void SetMass(float mass);
  void SetGravityScale(float scale);
  float Damping() const { return _damping; }
  void SetDamping(float damping);
  int Frozen() const { return _frozen; }
  void SetFrozen(int freeze);  // of Freeze

  // Where the simulation has it. Between steps its object is shown a little behind.
  Vec2 Position() const;
  Vec2 Velocity() const;  // units a second
  void SetVelocity(Vec2 velocity);
  float AngularVelocity() const;  // degrees a second, against the clock; 0 while its rotation is frozen
  void SetAngularVelocity(float degreesPerSecond);
  void SetAngularDamping(float damping);
  void AddForce(Vec2 force);      // during the next step
  void AddImpulse(Vec2 impulse);  // at once
  // Brings a kinematic body there within the next step, then it rests.
  void MoveTo(Vec2 position);

  // Outside the simulation it stands still and bumps into nothing; queries still find its colliders.
  void SetSimulated(bool simulated);

 protected:
  void Enabled() override;
  void Disabled() override;

 private:
  friend class Physics;
  friend class Collider;
  struct Pose {
    Vec2 position;
    float angle = 0;  // degrees
    bool operator==(const Pose&) const = default;
  };
  void PlaceChanged() override;
  Pose ObjectPose() const { return {Object().Position().XY(), Object().Angle()}; }

  Kind _kind = Kind::Dynamic;
  float _mass = 1, _gravityScale = 1, _damping = 0, _angularDamping = 0;
  int _frozen = FreezeNothing;
  bool _simulated = true;

  // kept by Physics
  b2Body* _body = nullptr;
  std::vector<Collider*> _colliders;
  Vec2 _velocity;              // while there is no _body
  float _angularVelocity = 0;  // the same
  Pose _before, _now;          // the last two steps
  Pose _shown;                 // what the object shows: between them
  bool _goes = false;          // to _goal within the next step
  Vec2 _goal;
  bool _moved = false;  // by somebody else than physics
};

}  // namespace Engine
