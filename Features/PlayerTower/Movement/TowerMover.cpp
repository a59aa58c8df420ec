/*
 * Drives the train's body in two ways: along a planned speed profile, for which the body is
 * kinematic, or by force, for which it is dynamic. CustomMove hands a distance to TowerMovingLogic
 * and waits for its end, while Push adds force and lets CheckPressureLogic hold the ground that
 * was won. _movementType tells which way came last, and the next CustomMove takes its starting
 * speed from it.
 */
#include "Features/PlayerTower/Movement/TowerMover.hpp"

#include "Engine/World/Waits.hpp"
#include "Features/PlayerTower/Blocks/MainBlock.hpp"
#include "Features/PlayerTower/Blocks/MainBlockEffectComponent.hpp"
#include "Features/PlayerTower/Movement/CheckPressureLogic.hpp"
#include "Features/PlayerTower/Movement/TowerTowingWheels.hpp"
#include "Features/PlayerTower/Tower.hpp"
#include "Features/PlayerTower/View/TowerViewComponent.hpp"

namespace Game::inline PlayerTower {
namespace {

constexpr float _accelerationSpeed = 8;  // units a second, each second
constexpr float decelerationSpeed = 10;
constexpr float MovePush = 1.4f, OverclockingPush = 2;  // times the train's force

}  // namespace

// The mass is read before any push, since CheckPressureLogic changes it later and needs this value
// to go back to.
void TowerMover::Created() {
  _startMass = _rigidbody2D->Mass();
  _rigidbody2D->SetKind(Body::Kind::Kinematic);
  _rigidbody2D->SetVelocity({});
  _previousX = Pos().x;
  moving.OnEnded.Always([this] { _movementType = MovementType::none; });
}

void TowerMover::EveryFrame() {
  _distanceDelta = Pos().x - std::exchange(_previousX, Pos().x);
  // Towing wheels set the animator's speed themselves, and this would overwrite it.
  if (!_tower->TowingWheels || !_tower->TowingWheels->IsTowingWheels)
    _viewComponent->SetAnimatorSpeed(_distanceDelta);
}

// Uses the mass from the start, so a body made heavier by raiders doesn't slow the drive. Force 5,
// mass 1 and damping 1 give 5 / 1 * 2 = 10.
float TowerMover::TweenSpeed() const { return rigidbodyForce / (_startMass * _rigidbody2D->Damping()) * 2; }

Task<> TowerMover::CustomMove(float distance, CancelToken token, bool isDeparture) {
  TowerMovingLogic::Move move{.distance = distance,
                              .accelerationSpeed = _accelerationSpeed,
                              .decelerationSpeed = decelerationSpeed,
                              .maxSpeed = TweenSpeed()};
  if (isDeparture) {
    move.accelerationSpeed *= accelerationDepartureCoef;
    move.maxSpeed *= maxSpeedDepartureCoef;
  }
  // These three look at the type of the move before, so they must come ahead of its change below.
  // Only a train at rest gets the jolt; a running drive goes on at top speed.
  if (_movementType == MovementType::none) StartMoveEffect();
  if (_movementType == MovementType::tween) move.startSpeed = move.maxSpeed;
  if (_movementType == MovementType::physics) move.startSpeed = GetCurrentVelocityX();

  _movementType = MovementType::tween;
  _rigidbody2D->SetKind(Body::Kind::Kinematic);
  _rigidbody2D->SetFrozen(Body::FreezeNothing);
  PlayMoveEffect();
  moving.SwitchToMovePosition(*_rigidbody2D, *_viewComponent, move);
  while (moving.IsMoving()) co_await NextFrame().With(token);
}

void TowerMover::Stop() {
  // Asked before moving.Stop, which clears IsMoving. The ended event then sets the movement type
  // to none.
  if (moving.IsMoving()) _viewComponent->SetStartState(false);
  moving.Stop();
  _rigidbody2D->SetVelocity({});
  _rigidbody2D->SetFrozen(Body::FreezeAll);
  _distanceDelta = 0;
}

float TowerMover::GetCurrentVelocityX() const {
  return moving.IsMoving() ? moving.CurrentVelocity() : _rigidbody2D->Velocity().x;
}

void TowerMover::StartMoveEffect() {
  PlayMoveEffect();
  _viewComponent->SetStartState(true);
}

void TowerMover::PlayMoveEffect() {
  if (_tower->MainBlock) _tower->MainBlock->effects->MoveEffect();
}

void TowerMover::Push(float strength) {
  _movementType = MovementType::physics;
  _rigidbody2D->SetKind(Body::Kind::Dynamic);
  _rigidbody2D->AddForce({rigidbodyForce * strength, 0});
  CheckPressureLogic::Check(*_rigidbody2D, _startMass, _maxPassedX);
}

void TowerMover::MovePhysic() { Push(MovePush); }

Task<> TowerMover::OverclockingMovePhysic(float distance, CancelToken token) {
  // Pushes once a step until the farthest x reached by force lies beyond distance.
  while (_maxPassedX <= distance) {
    Push(OverclockingPush);
    co_await NextStep().With(token);
  }
}

}  // namespace Game::inline PlayerTower
