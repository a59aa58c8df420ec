#pragma once
#include "Features/PlayerTower/Movement/CameraTarget.hpp"
#include "Features/PlayerTower/Movement/TowerMovingLogic.hpp"

namespace Game::inline PlayerTower {

class Tower;
class TowerViewComponent;

enum class MovementType { none = 0, physics = 1, tween = 2 };

// Drives the train along the road.
class TowerMover final : public CameraTarget {
 public:
  // ---- set by the template
  Ref<Tower> _tower;
  Ref<TowerViewComponent> _viewComponent;
  Ref<Body> _rigidbody2D;
  float accelerationDepartureCoef = 1;
  float maxSpeedDepartureCoef = 1;
  float rigidbodyForce = 5;  // with the body's mass and damping it makes the top speed

  // Drives so far, to the left if it is negative, and ends when the train has arrived. Cancelling ends only
  // the wait; Stop ends the drive.
  Task<> CustomMove(float distance, CancelToken token, bool isDeparture = false);
  void Stop();

  float GetCurrentVelocityX() const;                      // units a second
  float DistanceDelta() const { return _distanceDelta; }  // of what is drawn, in this frame
  MovementType CurrentMovementType() const { return _movementType; }

  // The first puff of smoke, and the jolt of a train that sets off.
  void StartMoveEffect();

  // ---- moves by force, against which raiders can push
  void MovePhysic();
  Task<> OverclockingMovePhysic(float distance, CancelToken token);

 protected:
  void Created() override;
  void EveryFrame() override;

 private:
  float TweenSpeed() const;
  void PlayMoveEffect();
  void Push(float strength);

  TowerMovingLogic moving;
  MovementType _movementType = MovementType::none;
  float _distanceDelta = 0;
  float _startMass = 1;
  float _previousX = 0;
  float _maxPassedX = 0;  // of moves by force
};

}  // namespace Game::inline PlayerTower
