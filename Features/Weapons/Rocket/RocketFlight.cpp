/*
 * Moves rockets, fragments and drones with tweens that set the position, while Update only turns
 * the object towards its last step. Each StartMove calls Begin first, because the turning and the
 * fallback for a missing train depend on it, and then builds its path from a target read once. The
 * last tween or Stop marks the flight as completed, which the owner polls. The tweens are bound to
 * the builder, so Stop can kill them together.
 */
#include "Features/Weapons/Rocket/RocketFlight.hpp"

#include "Engine/Tween/BezierPath.hpp"
#include "Engine/Tween/Sequence.hpp"
#include "Scripts/Extensions/MathExtensions.hpp"
#include "Scripts/Extensions/RandomExtensions.hpp"

namespace Game::inline Weapons {
namespace {

constexpr float UsualTurning = 0.7f, FragmentTurning = 0.9f;
constexpr float RocketSecondsPerUnit = 0.06f, RocketCurveStrength = 0.5f;
constexpr float FlyOnDistance = 150, FlyOnSpeed = 10;  // units, units a second
constexpr float LowestJump = 1, HighestJump = 2;       // units
constexpr float NearestLanding = 0.6f;                 // units ahead of the train
constexpr float DroneSpeedFactor = 1.2f;
constexpr float NearestDive = 1.2f;  // units ahead of the train

// In a list of two, index 5 gives the second entry; only an empty list gives `none`.
template <class T>
T EntryOf(const std::vector<T>& list, size_t index, T none = {}) {
  return list.empty() ? none : list[std::min(index, list.size() - 1)];
}

Tween Shaped(Tween tween, const std::shared_ptr<const Curve>& curve) {
  return curve ? tween.Ease(curve) : tween;
}

// A speed of 0, as from an empty list, gives 0 seconds instead of a division by zero.
float SecondsFor(float distance, float speed) { return speed > 0 ? distance / speed : 0; }

}  // namespace

Vec2 BaseTrajectoryBuilder::Begin(float turning) {
  _turning = turning;
  _start = _data.RocketTransform->Position().XY();
  // The previous position is put one step behind the nose, so an Update before any movement keeps
  // the angle.
  _previousPosition = _start - DirectionOf(_data.RocketTransform->Angle());
  return _start;
}

Vec2 BaseTrajectoryBuilder::TowerPosition() const {
  return _data.TowerTransform ? _data.TowerTransform->Position().XY() : _start;
}

void BaseTrajectoryBuilder::Update() {
  if (!_data.RocketTransform) return;
  SceneObject& flying = *_data.RocketTransform;
  Vec2 position = flying.Position().XY();
  // The step is not normalized, so slow flight turns gently. Facing (1, 0) with weight 0.7, a step
  // of (0, 0.1) blends to (0.3, 0.07), about 13 degrees; a step of (0, 1) gives about 67. A zero
  // step leaves the angle alone.
  flying.SetAngle(DegreesOf(Lerp(DirectionOf(flying.Angle()), position - _previousPosition, _turning)));
  _previousPosition = position;
}

void BaseTrajectoryBuilder::Stop() {
  KillTweens(*this);
  _isCompleted = true;
}

// ---- rockets

void DefaultRocketTrajectoryBuilder::StartMove() {
  SceneObject& rocket = *_data.RocketTransform;
  const Vec2 start = Begin(UsualTurning), end = _data.Target(), facing = DirectionOf(rocket.Angle());
  const Vec2 launcher = _data.WeaponTransform ? DirectionOf(_data.WeaponTransform->Angle()) : facing;
  const Vec2 middle = start + launcher * GetRandom(1.0f, 2.0f), half = (start + end) / 2;
  float length = Distance(start, end);
  // Each segment lists its end and then two control points. With the controls on the ends, this is
  // a straight line for near targets.
  std::vector<BezierSegment> path{{half, start, half}, {end, half, end}};
  // The middle lies 1 to 2 units out, so the curve needs a target more than 2 to 4 units away.
  // Nearer, it would have no room to bend.
  if (length > 2 * Distance(start, middle)) {
    const Vec2 beyond = middle + launcher * (length * RocketCurveStrength);
    path = {{middle, start + facing, middle - launcher}, {end, beyond, end + (middle - end).Normalized()}};
    // The curve's length is estimated by the two legs through `beyond`. A target 10 units straight
    // ahead with the middle at 1.5 puts `beyond` at 6.5; the legs add up to 10, which takes 0.6
    // seconds.
    length = Distance(start, beyond) + Distance(beyond, end);
  }
  // The path is fixed in world space at the launch. Each step adds the train's whole shift since
  // then, not just the latest one.
  TweenPath(rocket, path, RocketSecondsPerUnit * length)
      .Ease(Ease::Linear)
      .Target(*this)
      .Tie(rocket)
      .OnStep([this, from = TowerPosition()] {
        if (_data.TowerTransform) _data.RocketTransform->Move(TowerPosition() - from);
      })
      .OnDone([this] { FlyOn(); });
}

void DefaultRocketTrajectoryBuilder::FlyOn() {
  SceneObject& rocket = *_data.RocketTransform;
  // A rocket that has hit nothing keeps its last facing for 150 / 10 = 15 seconds, and only then
  // counts as completed.
  TweenMove(rocket, rocket.Position().XY() + DirectionOf(rocket.Angle()) * FlyOnDistance,
            FlyOnDistance / FlyOnSpeed)
      .Ease(Ease::Linear)
      .Target(*this)
      .Tie(rocket)
      .OnDone([this] { _isCompleted = true; });
}

void RocketTrajectoryBuilderAfterHit::StartMove() {
  SceneObject& fragment = *_data.RocketTransform;
  const Vec2 start = Begin(FragmentTurning), tower = TowerPosition();
  const float landing = tower.y - 1;
  // Together with the quadratic eases this is a fall under constant acceleration: 1 unit takes 0.2
  // seconds, 4 units take 0.4. A negative height counts as 0, since its root would not be a
  // number.
  auto secondsFor = [](float height) { return std::sqrt(std::max(height, 0.0f)) / 5; };
  const float up = secondsFor(_data.Height - start.y), down = secondsFor(_data.Height - landing);
  // Height runs as two halves, while the sideways move is inserted at 0 and spans both. The
  // landing is kept at least 0.6 units ahead of the train.
  Sequence(*this)
      .Append(TweenMoveY(fragment, _data.Height, up).Ease(Ease::OutQuad))
      .Call([this] { EndAscent(); })
      .Append(TweenMoveY(fragment, landing, down).Ease(Ease::InQuad))
      .Insert(
          0,
          TweenMoveX(fragment, std::max(tower.x + NearestLanding, _data.Width), up + down).Ease(Ease::Linear))
      .Tie(fragment)
      .OnDone([this] { _isCompleted = true; });
}

void RocketTrajectoryBuilderAfterHit::Stop() {
  BaseTrajectoryBuilder::Stop();
  // A flight stopped before its top never reaches the call in the sequence, so the ascent is ended
  // here. After a full arc this makes a second call, which the callback must bear.
  EndAscent();
}

void RocketTrajectoryBuilderAfterHit::EndAscent() const {
  if (_data.OnAscentEnded) _data.OnAscentEnded();
}

std::unique_ptr<IRocketFlightStrategy> RocketBulletStrategyResolver::Resolve(
    RocketFlightStrategy strategy, RocketTrajectoryBuilderData data) {
  using enum RocketFlightStrategy;
  if (strategy == DefaultFlight) return std::make_unique<DefaultRocketTrajectoryBuilder>(std::move(data));
  const Vec3 start = data.RocketTransform->Position();
  // One draw sets both height and width: a rise of 1.5 to the left peaks 1.5 above the start and
  // aims 1.5 behind it. Straight up still drifts by 0.1.
  const float rise = GetRandom(LowestJump, HighestJump);
  data.Height = start.y + rise;
  data.Width = start.x + (strategy == AfterHitLeft ? -rise : strategy == AfterHitRight ? rise : 0.1f);
  return std::make_unique<RocketTrajectoryBuilderAfterHit>(std::move(data));
}

// ---- drones

void BoosterDroneTrajectoryBuilder::StartMove() {
  SceneObject& drone = *_data.RocketTransform;
  const RocketTrajectoryData& shape = _data.TrajectoryData;
  // The angle is set before Begin, which derives the previous position from it.
  drone.SetAngle(90);
  const Vec2 start = Begin(UsualTurning);
  const float towerX = TowerPosition().x;

  // From a tall train it climbs less, and more slowly.
  const float height = _data.TowerBlockCount > 1 ? 1.65f / float(_data.TowerBlockCount) : 1;
  // The deeper the top is lowered, the less it leads: below -1 it may even lie behind the path's
  // point, otherwise it lies up to 2 units ahead.
  const float up = GetRandom(-2.0f, -0.5f), ahead = up < -1 ? GetRandom(-1.0f, 1.0f) : GetRandom(0.0f, 2.0f);
  const Vec2 top = Vec2{towerX, start.y} + (EntryOf(shape.customPath, 0) + Vec2{ahead, up}) * height;
  Vec2 goal = _data.Target();
  // Three blocks give a height of 0.55 and a speed factor of 0.55 + 0.45 * 0.7 = 0.865, so the
  // climb slows less than it shrinks.
  const float climb = SecondsFor(Distance(start, top),
                                 Lerp(height, 1, 0.7f) * EntryOf(shape.yDurations, 0) * DroneSpeedFactor);
  const float dive = SecondsFor(Distance(top, goal), EntryOf(shape.yDurations, 1) * DroneSpeedFactor);
  goal.x = std::max(goal.x, towerX + NearestDive);

  Sequence(*this)
      .Append(TweenMoveY(drone, top.y, climb).Ease(EntryOf(shape.yEases, 0, Ease::OutQuad)))
      .Append(Shaped(TweenMoveY(drone, goal.y, dive), EntryOf(shape.animationCurves, 1)))
      .Tie(drone)
      .OnDone([this] { _isCompleted = true; });

  // Sideways timing fills the same total as the vertical one. With climb and dive of 1 second each
  // and height 1, it waits 0.075, moves out for 0.675, pauses 0.125 and dives for 1.125: 2 seconds
  // in all.
  const float outwards = 0.75f * climb, wait = 0.1f * height * height * outwards,
              rest = climb + dive - outwards;
  Sequence sideways(*this);
  sideways.Interval(wait);
  // A top short of the goal, or less than a unit past it, needs no turn back, so one even move
  // does.
  if (top.x < goal.x + 1)
    sideways.Append(TweenMoveX(drone, goal.x, climb + dive - wait).Ease(Ease::Linear));
  else
    sideways.Append(TweenMoveX(drone, top.x, outwards - wait).Ease(EntryOf(shape.xEases, 0, Ease::OutQuad)))
        .Interval(0.1f * rest)
        .Append(Shaped(TweenMoveX(drone, goal.x, 0.9f * rest), EntryOf(shape.animationCurves, 0)));
  sideways.Tie(drone);
}

}  // namespace Game::inline Weapons
