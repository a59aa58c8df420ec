#pragma once

#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Features/Enemies/Configs/EnemyConfig.hpp"
#include "Features/Enemies/Movement/EnemyRigidbodyMover.hpp"

namespace Game::inline Enemies {

// Hovers before the train. The thrust ignores mass, so the body must be heavy and without gravity.
class EnemyFlyer : public EnemyRigidbodyMover {
 public:
  // ---- set by the template and the factory
  EnemyFlightConfig Flight;
  bool IsEnemyTowerActivated = false;  // the flyer starts from a tower, not from somewhere above the screen

  void Init(float limitSpeed, Collider& mainCollider) override;
  void Move() override;
  void Stop() override { GetRigidBody2D().SetVelocity({}); }
  Vec2 GetVelocityForAnimator() const override { return {Dir, GetRigidBody2D().Velocity().y}; }

 protected:
  // From the train's place, or from Flight.Height, before the scatter.
  virtual Vec2 ChooseOffset() { return {0, Flight.IsPlayerTarget ? 0.5f : 0.0f}; }

  float _speedRandomFactor = 1;
  float _driftRadius = 0;  // no thrust so near the target point

 private:
  Vec2 GetNewFlightTargetPoint();

  int _moveCounter = 0;
  std::optional<Vec2> _flyTargetPoint;
};

// A flyer with a take-off and a manner of its own.
class EnemyJetPackFlyer final : public EnemyFlyer {
 public:
  float _durationSpeed = 1;         // seconds until it has its speed
  Ref<SceneObject> _contentHolder;  // tilts during the take-off

  void Init(float limitSpeed, Collider& mainCollider) override;

 protected:
  Vec2 ChooseOffset() override;

 private:
  void StartCurveUpdateValue(float limitSpeed);

  std::optional<float> _playerTargetYOffset;
};

// The rope of a look that hangs.
class HangRope final : public Component {
 public:
  Ref<SpriteRenderer> _spriteRenderer;  // set by the template

  void SetSortingOrder(int order) { _spriteRenderer->SetOrder(order); }
  void SetSprite(std::string_view picture);
  void HideRope();  // it is pulled up, and gone a second later
};

}  // namespace Game::inline Enemies
