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
  Lock(*target, AlwaysFast, AlwaysFast ? AimSpeed : OrdinarySpeed);
  return true;
}

void SmoothRotation::SetTargetForAim(Healthable* target, float speed) {
  if (!target || !target->IsAlive()) return;
  ResetTarget();
  Lock(*target, true, speed);
}

void SmoothRotation::Lock(Healthable& target, bool fast, float speed) {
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
  float most = std::abs(rest) > NearlyAimed ? ComeToTargetSpeed * (AlwaysFast ? 2 : 1) : _speed;
  Object().SetAngle(Object().Angle() + std::clamp(rest, -most, most));
}

void SmoothRotation::DisposeAndReset() {
  ResetTarget();
  Object().SetTurned(false);
  TweenTurn(Object(), 0, GetRandom(SlowestReturn, FastestReturn))
      .BySpeed()
      .Ease(Ease::InOutSine)
      .Target(*this);
}

void SmoothRotation::EveryFrame() {
  if (_target && (_lockedFor += World::Current().Clock().FrameSeconds()) >= TimeToChangeTarget)
    _target = nullptr;
  if (!_followed) return;
  Vec2 way =
      _followed->DamageColliderComponent().DamageableTransform().Position().XY() - Object().Position().XY();
  float wanted = std::atan2(way.y, way.x) * RadiansToDegrees;
  if (!_fast) {
    float rest = DeltaAngle(Object().Angle(), wanted);
    Object().SetAngle(Object().Angle() + std::clamp(rest, -_speed, _speed));
    return;
  }
  // Upright also when it shoots backwards.
  bool backwards = std::abs(wanted) > 90;
  if (backwards != Object().IsTurned()) Object().SetTurned(backwards);
  float local = backwards ? 180 - wanted : wanted;
  Object().SetLocalAngle(Object().LocalAngle() +
                         DeltaAngle(Object().LocalAngle(), local) * (_speed > 0 ? _speed : 1));
}

}  // namespace Game::inline Weapons
