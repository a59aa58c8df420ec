/*
 * Steers flyers by impulses towards a random point near the train, drawn anew after a set number
 * of moves. The jet pack flyer scales its Flight values at random in Init, then overrides some of
 * them for the take-off and restores them through a tween sequence, while the inherited Move goes
 * on reading them. HangRope stands apart and only dresses and removes a rope.
 */
#include "Features/Enemies/Movement/EnemyFlyer.hpp"

#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/Tween/Sequence.hpp"
#include "Engine/Tween/ValueTween.hpp"
#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"
#include "Scripts/Extensions/RandomExtensions.hpp"
#include "Scripts/Modules/Levels/RoadHeights.hpp"

namespace Game::inline Enemies {
namespace {

constexpr float Thrust = 150;         // an impulse each step
constexpr float TakeOffSpeed = 1.5f;  // units a second
constexpr float RopeLength = 14;

// From `from` up to, but without, `to`.
float DrawFactor(int from, int to, float whole) { return float(GetRandom(from, to - 1)) / whole; }

}  // namespace

void EnemyFlyer::Init(float limitSpeed, Collider& mainCollider) {
  if (!IsEnemyTowerActivated) {
    Vec2 scatter = RandomPointInUnitCircle();
    Object().Move(scatter + Vec2{0, 5 * GetRandom(0.2f, 1.2f)});
  }
  EnemyRigidbodyMover::Init(limitSpeed, mainCollider);
}

void EnemyFlyer::Move() {
  // With 3 iterations the first call draws a point, the next two keep it and the fourth draws
  // again.
  if (++_moveCounter >= Flight.IterationsForSetFlyVec || !_flyTargetPoint) {
    _moveCounter = 0;
    _flyTargetPoint = GetNewFlightTargetPoint();
  }
  Body& body = GetRigidBody2D();
  Vec2 way = *_flyTargetPoint - Object().Position().XY();
  // Above the limit the velocity is replaced, not trimmed. With a limit of 4 and a factor of 0.9
  // he drops to 3.6 and is thrust again in the next step; with 1.1 he gets 4.4, still above the
  // limit, and is merely turned towards the point.
  float limit = SpeedLimit.Value();
  if (body.Velocity().LengthSquared() > limit * limit)
    body.SetVelocity(way.Normalized() * (limit * _speedRandomFactor));
  else if (way.Length() > _driftRadius)
    body.AddImpulse(way.Normalized() * (Thrust * _speedRandomFactor));
}

Vec2 EnemyFlyer::GetNewFlightTargetPoint() {
  Vec2 scatter = RandomPointInUnitCircle() * Flight.ClusterSize;
  if (!Player || !Player->IsAlive()) return Object().Position().XY() + scatter + Vec2{0, 0.03f};
  Vec2 train = Player->Object().Position().XY();
  const Body* body = Player->DamageColliderComponent().DamageCollider->AttachedBody();
  // Looks one second of the train's travel ahead: from x 0, with speed 3 and a PlayerDelay of 5,
  // the place is at 8. A collider without a body counts as standing still.
  Vec2 place{train.x + (body ? body->Velocity().x : 0) + Flight.PlayerDelay,
             Flight.IsPlayerTarget ? train.y : MiddleRoadHeight + Flight.Height};
  return place + ChooseOffset() + scatter;
}

void EnemyJetPackFlyer::Init(float limitSpeed, Collider& mainCollider) {
  if (!IsEnemyTowerActivated) {
    Vec2 scatter = RandomPointInUnitCircle();
    Object().Move(scatter + Vec2{0, DrawFactor(-120, 120, 100)});
  }
  EnemyFlyer::Init(limitSpeed, mainCollider);
  // The factor runs from 0.60 to 1.39, so 20 iterations become 12 to 27. A second Init would
  // multiply again.
  Flight.IterationsForSetFlyVec = int(DrawFactor(60, 140, 100) * float(Flight.IterationsForSetFlyVec));
  Flight.PlayerDelay *= DrawFactor(80, 120, 100);
  Flight.Height *= DrawFactor(60, 140, 100);
  _speedRandomFactor = DrawFactor(800, 1200, 1000);
  _driftRadius = 0.3f;
  // Has to follow EnemyFlyer::Init, which sets the full SpeedLimit, and the scaling above, whose
  // iterations are put back after the take-off.
  StartCurveUpdateValue(limitSpeed);
}

void EnemyJetPackFlyer::StartCurveUpdateValue(float limitSpeed) {
  SpeedLimit = Stat(TakeOffSpeed);
  int iterations = std::exchange(Flight.IterationsForSetFlyVec, 3);
  float cluster = std::exchange(Flight.ClusterSize, 0.1f);
  _contentHolder->SetLocalAngle(15);
  Sequence(*this)
      .Append(TweenValue(0.1f, cluster, 0.2f, [this](float size) { Flight.ClusterSize = size; }))
      .Call([this, iterations] { Flight.IterationsForSetFlyVec = iterations; })
      .Append(TweenValue(TakeOffSpeed, limitSpeed, _durationSpeed,
                         [this](float speed) { SpeedLimit = Stat(speed); })
                  .Ease(Ease::InExpo))
      .Append(TweenTurn(*_contentHolder, 0, 0.5f));
}

Vec2 EnemyJetPackFlyer::ChooseOffset() {
  // Drawn once and kept, so that he holds a height of his own while x varies.
  if (!_playerTargetYOffset) _playerTargetYOffset = GetRandom(-0.5f, 2.0f);
  return {GetRandom(-0.5f, 0.0f), *_playerTargetYOffset};
}

void HangRope::SetSprite(std::string_view picture) {
  float width = _spriteRenderer->Size().x;
  _spriteRenderer->SetPicture(picture);
  _spriteRenderer->SetSize({width, RopeLength});
}

void HangRope::HideRope() {
  TweenMoveY(Object(), Object().Position().y + RopeLength, 1).Ease(Ease::InQuad);
  Object().DestroyAfter(1);
}

}  // namespace Game::inline Enemies
