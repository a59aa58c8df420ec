#pragma once
#include "Engine/Physics/Body.hpp"
#include "Features/PlayerTower/Movement/CameraTarget.hpp"
#include "Features/PlayerTower/Movement/TowerMovingLogic.hpp"
#include "Scripts/Game.hpp"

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
  float rigidbodyForce = 5;  // with mass and damping it makes the top speed

  // Drives so far, to the left if it is negative, and ends when the train has arrived. Cancelling ends only
  // the wait; Stop ends the drive.
  Task<> CustomMove(float distance, CancelToken token, bool isDeparture = false);
  void Stop();

  float GetCurrentVelocityX() const;                      // units a second
  float DistanceDelta() const { return _distanceDelta; }  // of this frame
  MovementType CurrentMovementType() const { return _movementType; }

  // Smoke and the jolt of a train that sets off.
  void StartMoveEffect();

 protected:
  void Created() override;
  void EveryFrame() override;

 private:
  float TopSpeed() const;

  TowerMovingLogic moving;
  MovementType _movementType = MovementType::none;
  float _distanceDelta = 0;
  float _startMass = 1;
  float _previousX = 0;
};

}  // namespace Game::inline PlayerTower
