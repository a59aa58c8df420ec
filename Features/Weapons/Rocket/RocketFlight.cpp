#include "Features/Weapons/Rocket/RocketFlight.hpp"

#include "Engine/Tween/Sequence.hpp"
#include "Scripts/Extensions/MathExtensions.hpp"
#include "Scripts/Extensions/RandomExtensions.hpp"

namespace Game::inline Weapons {
namespace {

constexpr float UsualTurning = 0.7f;
constexpr float DroneSpeedFactor = 1.2f;
constexpr float NearestDive = 1.2f;  // units ahead of the train

template <class T>
T EntryOf(const std::vector<T>& list, size_t index, T none = {}) {
  return list.empty() ? none : list[std::min(index, list.size() - 1)];
}

Tween Shaped(Tween tween, const std::shared_ptr<const Curve>& curve) {
  return curve ? tween.Ease(curve) : tween;
}

float SecondsFor(float distance, float speed) { return speed > 0 ? distance / speed : 0; }

}  // namespace

Vec2 BaseTrajectoryBuilder::Begin(float turning) {
  _turning = turning;
  _start = _data.RocketTransform->Position().XY();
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
  flying.SetAngle(DegreesOf(Lerp(DirectionOf(flying.Angle()), position - _previousPosition, _turning)));
  _previousPosition = position;
}

void BaseTrajectoryBuilder::Stop() {
  KillTweens(*this);
  _isCompleted = true;
}

void BoosterDroneTrajectoryBuilder::StartMove() {
  SceneObject& drone = *_data.RocketTransform;
  const RocketTrajectoryData& shape = _data.TrajectoryData;
  drone.SetAngle(90);
  const Vec2 start = Begin(UsualTurning);
  const float towerX = TowerPosition().x;

  // From a tall train it climbs less, and more slowly.
  const float height = _data.TowerBlockCount > 1 ? 1.65f / float(_data.TowerBlockCount) : 1;
  const float up = GetRandom(-2.0f, -0.5f), ahead = up < -1 ? GetRandom(-1.0f, 1.0f) : GetRandom(0.0f, 2.0f);
  const Vec2 top = Vec2{towerX, start.y} + (EntryOf(shape.customPath, 0) + Vec2{ahead, up}) * height;
  Vec2 goal = _data.Target();
  const float climb = SecondsFor(Distance(start, top),
                                 Lerp(height, 1, 0.7f) * EntryOf(shape.yDurations, 0) * DroneSpeedFactor);
  const float dive = SecondsFor(Distance(top, goal), EntryOf(shape.yDurations, 1) * DroneSpeedFactor);
  goal.x = std::max(goal.x, towerX + NearestDive);

  Sequence(*this)
      .Append(TweenMoveY(drone, top.y, climb).Ease(EntryOf(shape.yEases, 0, Ease::OutQuad)))
      .Append(Shaped(TweenMoveY(drone, goal.y, dive), EntryOf(shape.animationCurves, 1)))
      .Tie(drone)
      .OnDone([this] { _isCompleted = true; });

  const float outwards = 0.75f * climb, wait = 0.1f * height * height * outwards,
              rest = climb + dive - outwards;
  Sequence sideways(*this);
  sideways.Interval(wait);
  if (top.x < goal.x + 1)
    sideways.Append(TweenMoveX(drone, goal.x, climb + dive - wait).Ease(Ease::Linear));
  else
    sideways.Append(TweenMoveX(drone, top.x, outwards - wait).Ease(EntryOf(shape.xEases, 0, Ease::OutQuad)))
        .Interval(0.1f * rest)
        .Append(Shaped(TweenMoveX(drone, goal.x, 0.9f * rest), EntryOf(shape.animationCurves, 0)));
  sideways.Tie(drone);
}

}  // namespace Game::inline Weapons
