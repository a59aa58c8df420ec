#pragma once
#include "Features/Infrastructure/Damage/Healthable.hpp"

namespace Game::inline Weapons {

// Closes the part `smooth` of the way to a direction that is kept between two angles, or all of it for 0.
// What points backwards is mirrored, so that it stays upright.
void RotateTowards(SceneObject& object, Vec2 target, float smooth, float minAngle = -180,
                   float maxAngle = 180);

// Turns a gun towards its target, frame by frame, and keeps to the target for a while.
class SmoothRotation final : public Component {
 public:
  static constexpr float OrdinarySpeed = 2;  // degrees a frame
  static constexpr float AimSpeed = 0.5f;    // part of the rest that is closed in a frame

  // Some guns always turn the fast way.
  bool AlwaysFast = false;

  // Refuses while another one is locked. The lock ends when the target dies, is reset, or after 100 s.
  bool TrySetTarget(Healthable* target);
  // For the player's tap: at once and fast.
  void SetTargetForAim(Healthable* target, float speed);
  // Follows an object without locking it: swiftly until it is nearly there, then by `speed` degrees a step.
  void SetTarget(SceneObject& target, float speed);
  // Stops turning; the lock stays.
  void StopAiming() { _followed = nullptr, _followedObject = nullptr; }
  // Unlocks and stops where it is.
  void ResetTarget();
  // The same, and turns back to rest.
  void DisposeAndReset();

  Healthable* Target() const { return _target.Get(); }

 protected:
  void EveryFrame() override;
  void PhysicsStep() override;

 private:
  void Lock(Healthable& target, bool fast, float speed);

  Ref<Healthable> _target;    // locked
  Ref<Healthable> _followed;  // turned to, also when the lock has run out
  Ref<SceneObject> _followedObject;
  Connection _death;
  float _speed = 0;
  float _lockedFor = 0;
  bool _fast = false;
};

}  // namespace Game::inline Weapons
