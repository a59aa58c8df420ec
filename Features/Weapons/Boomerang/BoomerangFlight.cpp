/*
 * Flies a boomerang along two curved legs at an even speed. Start scales the curves to the
 * distance that the ground allows, measures both legs and chains them in one tween. Each tick
 * turns a share of the leg's length into progress on its curves; Place then adds the launch point
 * and the train's movement, limits the result and reports the heading. The legs point to the
 * controller's curves and the tween refers to the legs, so the controller must stay where it is
 * during a flight.
 */
#include "Features/Weapons/Boomerang/BoomerangFlight.hpp"

#include "Engine/Tween/Sequence.hpp"
#include "Features/Infrastructure/Damage/ContactFilterSource.hpp"
#include "Scripts/Extensions/MathExtensions.hpp"
#include "Scripts/Extensions/RandomExtensions.hpp"
#include "Scripts/Modules/Levels/RoadHeights.hpp"

namespace Game::inline Weapons {
namespace {

constexpr float BoomerangFloor = -2.1f - RoadsDrop;
constexpr float HeadingStep = 0.01f;  // progress before and behind a place, which gives its direction

}  // namespace

BoomerangTrajectory::BoomerangTrajectory(const Curve& x, const Curve& y, Vec2 forward, Vec2 side)
    : _x(&x), _y(&y), _forward(forward), _side(side) {
  Vec2 last = Evaluate(0);
  for (size_t i = 1; i <= Steps; ++i) {
    Vec2 next = Evaluate(float(i) / Steps);
    // Entry i holds the length of the path up to step i, summed from straight pieces; entry 0
    // stays 0.
    _arcLengths[i] = _arcLengths[i - 1] + Distance(std::exchange(last, next), next);
  }
}

Vec2 BoomerangTrajectory::Evaluate(float progress) const {
  return _forward * _x->At(progress) + _side * _y->At(progress);
}

float BoomerangTrajectory::ProgressAtDistance(float fraction) const {
  if (fraction <= 0 || fraction >= 1) return Clamp01(fraction);
  float wanted = Length() * fraction;
  // The search leaves out both end entries, so `high` is at least entry 1 and `low` always exists.
  // A length halfway between entries 64 and 65 gives 64.5 / 256, about 0.252. Equal neighbours
  // count as no advance, which avoids dividing by zero.
  auto high = std::upper_bound(_arcLengths.begin() + 1, _arcLengths.end() - 1, wanted), low = high - 1;
  float between = *high > *low ? Clamp01((wanted - *low) / (*high - *low)) : 0;
  return (float(low - _arcLengths.begin()) + between) / Steps;
}

// ---- the flight

Tween BoomerangFlightController::Start(Launch launch) {
  _launch = std::move(launch);
  _origin = _launch.firePoint->Position().XY();
  if (_launch.tower) _towerStart = _launch.tower->Position().XY();
  const float angle = _launch.firePoint->Angle();
  const float forwardScale = 1 + GetRandom(0.0f, Flight.randomXVariation);
  const float sideScale = 1 + GetRandom(-Flight.randomYVariation, Flight.randomYVariation);
  // The random scale goes in as well, because the ground has to limit the scaled path and not the
  // bare distance.
  const float distance = GetGroundLimitedFlightDistance(_origin, DirectionOf(angle), forwardScale);
  const Vec2 forward = DirectionOf(angle) * (distance * forwardScale);
  const Vec2 side = DirectionOf(angle + (_launch.isReflected ? -90 : 90)) * (distance * sideScale);
  _outbound.emplace(Flight.moveX, Flight.moveY, forward, side);
  _return.emplace(Flight.returnX, Flight.returnY, forward, side);
  _launch.boomerang->SetPosition(_origin);
  return Sequence(*_launch.boomerang)
      .Append(Fly(*_outbound, Flight.outboundSpeed))
      .Call([this] { _launch.onReturnStarted(); })
      .Append(Fly(*_return, Flight.returnSpeed))
      .OnDone([this] { _launch.onFinished(); });
}

Tween BoomerangFlightController::Fly(const BoomerangTrajectory& leg, float speed) {
  return TweenValue(0, 1, leg.GetDuration(speed * _launch.speedScale),
                    [this, &leg](float fraction) { Place(leg, leg.ProgressAtDistance(fraction)); })
      .Ease(Ease::Linear);
}

void BoomerangFlightController::Place(const BoomerangTrajectory& leg, float progress) const {
  Vec2 place = _origin + leg.Evaluate(progress);
  // Adds how far the train has moved since the launch.
  if (_launch.tower) place += _launch.tower->Position().XY() - _towerStart;
  place = {std::max(place.x, _origin.x), std::max(place.y, BoomerangFloor)};
  _launch.boomerang->SetPosition({place.x, ClampHeight(place)});
  // The heading comes from the leg itself, so neither the train nor the limits above turn the
  // picture. At progress 0 it is taken from 0 to 0.01.
  _launch.onMoved(leg.Evaluate(Clamp01(progress + HeadingStep)) -
                  leg.Evaluate(Clamp01(progress - HeadingStep)));
}

// ---- the ground

LayerMask BoomerangFlightController::GetGroundMask() const {
  return Ground.mask == LayerMask() ? ContactFilterSource::Roads() : Ground.mask;
}

float BoomerangFlightController::GetGroundLimitedFlightDistance(Vec2 origin, Vec2 direction,
                                                                float forwardScale) const {
  float reach = Flight.maxDistance;
  // Straight ahead, 6 units become 4.1. At 60 degrees upwards x is 0.5, the limit is 8.2 and the 6
  // units stay.
  if (direction.x > 0.001f) reach = std::min(reach, MaxLaunchOffsetX / direction.x);
  const float scale = std::max(forwardScale, 0.01f), length = scale * reach;
  // Never above `length`, as the clamp below needs its bounds in order.
  const float least = std::min(std::max(Flight.minimumDistanceByHeight.At(origin.y), 0.01f), length);
  auto road = World::Current().Physics().RayCast(origin, direction, length, GetGroundMask());
  // Dividing undoes the scale that the caller multiplies in again: a road met at 2.1 with scale
  // 1.05 gives 2, and 2 * 1.05 ends at the road.
  return (road ? std::clamp(road->distance, least, length) : length) / scale;
}

float BoomerangFlightController::ClampHeight(Vec2 position) const {
  auto road = World::Current().Physics().RayCast(position + Vec2{0, Ground.checkLength}, {0, -1},
                                                 2 * Ground.checkLength, GetGroundMask());
  // With the default settings the boomerang may sink 0.03 below the road's surface. Where no road
  // is found, the height stays.
  return road ? std::max(position.y, road->point.y + Ground.clearance - Ground.allowedPenetration)
              : position.y;
}

}  // namespace Game::inline Weapons
