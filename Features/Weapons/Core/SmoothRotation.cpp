/*
 * Turns an object towards a Healthable in each frame, or towards a plain scene object in each
 * physics step. Lock and SetTarget choose between the two by setting one followed reference and
 * clearing the other. Lock and turning are separate: when the lock runs out, the turning goes on
 * until another call replaces or stops it.
 */
#include "Features/Weapons/Core/SmoothRotation.hpp"

#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/World/World.hpp"
#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"
#include "Scripts/Extensions/MathExtensions.hpp"
#include "Scripts/Extensions/RandomExtensions.hpp"

namespace Game::inline Weapons {
namespace {

constexpr float TimeToChangeTarget = 100;                 // seconds
constexpr float SlowestReturn = 55, FastestReturn = 70;   // degrees a second
constexpr float NearlyAimed = 3, ComeToTargetSpeed = 10;  // degrees, degrees a step

}  // namespace

bool SmoothRotation::TrySetTarget(Healthable* target) {
  if (!target || !target->IsAlive() || _target) return false;
  // The unit of the speed depends on the mode: the fast one closes a share of the rest, 0.5, the
  // ordinary one goes 2 degrees a frame.
  Lock(*target, AlwaysFast, AlwaysFast ? AimSpeed : OrdinarySpeed);
  return true;
}

void SmoothRotation::SetTargetForAim(Healthable* target, float speed) {
  if (!target || !target->IsAlive()) return;
  ResetTarget();
  Lock(*target, true, speed);
}

void SmoothRotation::Lock(Healthable& target, bool fast, float speed) {
  // Otherwise the tween and EveryFrame would both write the angle.
  KillTweens(*this);  // on the way back to rest
  _followedObject = nullptr;
  _target = _followed = target;
  _death = target.OnDied.Connect([this] { ResetTarget(); });
  _lockedFor = 0;
  _fast = fast;
  _speed = speed;
}

void SmoothRotation::ResetTarget() {
  _death.Disconnect();
  _target = nullptr;
  StopAiming();
}

void SmoothRotation::SetTarget(SceneObject& target, float speed) {
  ResetTarget();
  KillTweens(*this);
  _followedObject = target;
  _speed = speed;
}

void SmoothRotation::PhysicsStep() {
  if (!_followedObject) return;
  float rest =
      DeltaAngle(Object().Angle(), DegreesOf((_followedObject->Position() - Object().Position()).XY()));
  // From 25 degrees off, the rest goes 15, 5, 0: the clamp never lets a step overshoot. AlwaysFast
  // doubles the 10.
  float most = std::abs(rest) > NearlyAimed ? ComeToTargetSpeed * (AlwaysFast ? 2 : 1) : _speed;
  Object().SetAngle(Object().Angle() + std::clamp(rest, -most, most));
}

void SmoothRotation::DisposeAndReset() {
  ResetTarget();
  Object().SetTurned(false);
  // Tagged with this component, so that KillTweens(*this) finds it when a new target comes.
  TweenTurn(Object(), 0, GetRandom(SlowestReturn, FastestReturn))
      .BySpeed()
      .Ease(Ease::InOutSine)
      .Target(*this);
}

void SmoothRotation::EveryFrame() {
  if (_target && (_lockedFor += World::Current().Clock().FrameSeconds()) >= TimeToChangeTarget)
    _target = nullptr;
  if (!_followed) return;
  Vec2 target = _followed->DamageColliderComponent().DamageableTransform().Position().XY();
  if (_fast) return RotateTowards(Object(), target, _speed);
  float rest = DeltaAngle(Object().Angle(), DegreesOf(target - Object().Position().XY()));
  Object().SetAngle(Object().Angle() + std::clamp(rest, -_speed, _speed));
}

void RotateTowards(SceneObject& object, Vec2 target, float smooth, float minAngle, float maxAngle) {
  float wanted = std::clamp(DegreesOf(target - object.Position().XY()), minAngle, maxAngle);
  bool backwards = std::abs(wanted) > 90;
  if (backwards != object.IsTurned()) object.SetTurned(backwards);
  // A wanted 150 becomes 30 on the mirrored object.
  float local = backwards ? 180 - wanted : wanted;
  // With smooth 0.5, an object at 10 that wants 30 goes to 20, then to 25.
  object.SetLocalAngle(object.LocalAngle() +
                       DeltaAngle(object.LocalAngle(), local) * (smooth > 0 ? smooth : 1));
}

}  // namespace Game::inline Weapons
