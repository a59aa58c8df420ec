/*
 * Plans a move as three stretches, speeding up, rolling and braking, and then plays the plan on a
 * body. SwitchToMovePosition computes a Profile once, and a tween asks it at each physics step for
 * the distance and speed of that moment. Arriving and stopping both go through End, which tells
 * the listeners of OnEnded.
 */
#include "Features/PlayerTower/Movement/TowerMovingLogic.hpp"

#include "Engine/Tween/ValueTween.hpp"
#include "Features/PlayerTower/View/TowerViewComponent.hpp"

namespace Game::inline PlayerTower {
namespace {

constexpr float StopStateDistance = 6.5f;  // before the end the train begins to look as if it stopped
constexpr float UsualK = 0.5f;             // leaves the given rates as they are

}  // namespace

TowerMovingLogic::Profile::Moment TowerMovingLogic::Profile::At(float t) const {
  // The starting speed isn't stored, so it is won back from the top speed and the time taken to
  // reach it.
  float startSpeed = vmax - accelEff * t1;
  if (t <= t1) return {startSpeed * t + accelEff / 2 * t * t, startSpeed + accelEff * t};
  if (t <= t1 + t2) return {s1 + (t - t1) * vmax, vmax};
  // Seen from the end, so that it is reached exactly and never passed.
  float left = std::max(T - t, 0.0f);
  return {L - decelEff / 2 * left * left, decelEff * left};
}

// From rest over 20 units with rates 8 and 10 and top speed 10: speeding up takes 6.25 units in
// 1.25 s, braking 5 units in 1 s, and the 8.75 units between them 0.875 s, so T is 3.125.
TowerMovingLogic::Profile TowerMovingLogic::ComputeProfileWithStartSpeed(float L, float startSpeed,
                                                                         float accel, float decel,
                                                                         float maxSpeed, float kAccel,
                                                                         float kDecel) {
  Profile p{.L = L,
            .accelEff = UsualK / std::max(kAccel, 0.0001f) * accel,
            .decelEff = UsualK / std::max(kDecel, 0.0001f) * decel};
  // T stays 0, which the caller takes as having arrived. It also keeps L out of the division
  // below.
  if (L <= 0) return p;
  float start2 = startSpeed * startSpeed, top2 = maxSpeed * maxSpeed;
  p.vmax = maxSpeed;
  // Too short even for braking at once: from speed 10 with rate 10 it takes 5 units, so for 4
  // units the rate becomes 100 / 8 = 12.5.
  if (start2 / (2 * p.decelEff) > L) {
    p.vmax = startSpeed;
    p.decelEff = start2 / (2 * L);
  } else if ((top2 - start2) / (2 * p.accelEff) + top2 / (2 * p.decelEff) > L) {
    // No room to reach top speed, so this is the peak at which both stretches just fill L. From
    // rest over 9 units with rates 8 and 10 it is the root of 80, about 8.9, with 5 units up and 4
    // down.
    p.vmax = std::sqrt((2 * L * p.accelEff * p.decelEff + start2 * p.decelEff) / (p.accelEff + p.decelEff));
  }
  p.s1 = (p.vmax * p.vmax - start2) / (2 * p.accelEff);
  p.s3 = p.vmax * p.vmax / (2 * p.decelEff);
  p.t1 = (p.vmax - startSpeed) / p.accelEff;
  p.t2 = std::max(L - p.s1 - p.s3, 0.0f) / p.vmax;
  p.t3 = p.vmax / p.decelEff;
  p.T = p.t1 + p.t2 + p.t3;
  return p;
}

void TowerMovingLogic::SwitchToMovePosition(Body& body, TowerViewComponent& view, const Move& move) {
  tween.Kill();
  body.SetVelocity({});
  Vec2 start = body.Position();
  float direction = move.distance >= 0 ? 1.0f : -1.0f;
  // The profile knows no direction, so it gets the bare length. The starting speed is capped, or
  // the time for speeding up would be negative.
  Profile profile =
      ComputeProfileWithStartSpeed(std::abs(move.distance), std::min(move.startSpeed, move.maxSpeed),
                                   move.accelerationSpeed, move.decelerationSpeed, move.maxSpeed);
  if (profile.T <= 0) {
    view.SetStartState(false);
    return End();
  }

  isMoving = true;
  auto follow = [this, &body, view = Ref(view), start, direction, profile, goal = start.x + move.distance,
                 isStopping = false](float t) mutable {
    auto [distance, speed] = profile.At(t);
    currentVelocity = speed;
    // The last step takes the goal itself, so no rounding is left over.
    float x = t < profile.T ? start.x + distance * direction : goal;
    if (!isStopping && x + StopStateDistance > goal) {
      isStopping = true;
      if (view) view->SetStartState(false);
    }
    body.MoveTo({x, start.y});
  };
  // T is both the end value and the duration, and the ease is linear, so the value that follow
  // gets is the seconds since the start.
  tween = TweenValue(0.0f, profile.T, profile.T, std::move(follow))
              .Ease(Ease::Linear)
              .On(TweenClock::Steps)
              .Target(body)
              .OnDone([this] { End(); });
}

void TowerMovingLogic::Stop() {
  tween.Kill();
  End();
}

void TowerMovingLogic::End() {
  // Cleared before the event, so that listeners already find the train at rest.
  isMoving = false;
  currentVelocity = 0;
  OnEnded();
}

}  // namespace Game::inline PlayerTower
