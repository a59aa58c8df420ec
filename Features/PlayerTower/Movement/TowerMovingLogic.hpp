#pragma once
#include "Engine/Physics/Body.hpp"
#include "Engine/Tween/Tween.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline PlayerTower {

class TowerViewComponent;

// Moves the train's body along a profile of its speed: it gathers way, rolls and brakes, and stands still
// exactly at the end.
class TowerMovingLogic final {
 public:
  // How a distance is covered. Units and seconds.
  struct Profile {
    float L = 0;
    float accelEff = 0, decelEff = 0;
    float s1 = 0, s3 = 0;          // covered while gathering way, and while braking
    float t1 = 0, t2 = 0, t3 = 0;  // gathering way, rolling, braking
    float vmax = 0;
    float T = 0;

    struct Moment {
      float distance, speed;
    };
    Moment At(float t) const;
  };
  // It ends at rest. With less room than the brakes need, it brakes harder.
  static Profile ComputeProfileWithStartSpeed(float L, float startSpeed, float accel, float decel,
                                              float maxSpeed, float kAccel = 0.5f, float kDecel = 0.5f);

  struct Move {
    float startSpeed = 0, distance = 0;
    float accelerationSpeed = 8, decelerationSpeed = 10, maxSpeed = 10;
  };
  // Takes the place of a running move.
  void SwitchToMovePosition(Body& body, TowerViewComponent& view, const Move& move);
  void Stop();

  bool IsMoving() const { return isMoving; }
  float CurrentVelocity() const { return currentVelocity; }

  Event<> OnEnded;  // the body has arrived or was stopped

 private:
  void End();

  Tween tween;
  float currentVelocity = 0;  // along the move
  bool isMoving = false;
};

}  // namespace Game::inline PlayerTower
