#pragma once

#include "Engine/Animation/Animator.hpp"
#include "Engine/Scene/SceneObject.hpp"
#include "Features/LevelCamera/IShakeCameraService.hpp"

namespace Game::inline Bosses {

// Tells the figure of a boss what he does; its state machine chooses the clips.
class BossAnimator : public Component {
 public:
  static constexpr float LongestWait = 2;  // seconds, for an attack's state to begin

  // ---- set by the template
  Ref<Animator> _animator;
  std::string _animations;

  // Starts the attack and waits until its state has begun. False when it was broken before, or when it
  // doesn't begin in time, which is logged once.
  Task<bool> BeginAttack(int index);
  // Waits until the state is over or the attack is broken.
  Task<> EndOfAttack(int index);
  Task<> PlayAttack(int index);  // both
  void SetAttackState(int index);
  bool IsAttackStateNow(int index) const { return IsInStateNow(AttackState(index)); }
  bool IsAttackBroken() const { return _isAttackBroken; }  // since it was started
  void BreakAttackAnimation();

  std::string_view StateNow() const { return _animator->Now().state; }
  bool IsInStateNow(std::string_view state) const { return StateNow() == state; }
  bool IsInDeathStateNow() const { return IsInStateNow("death"); }
  bool IsInTransition() const { return _animator->Now().isFading; }
  float CurrentAnimationNormalizedTime() const { return _animator->Now().progress; }

  // Calls back whenever one of his clips raises this event.
  void On(std::string_view event, std::function<void()> call) { _animator->On(event, std::move(call)); }

  // By how much his x has changed in this physics step.
  void SetLegsSpeed(float distanceDelta) { _animator->Set("speedMultiplier", distanceDelta * -10000); }
  void SetIdleState() { _animator->Trigger("idle"); }
  void SetArriveState(bool isArrive = true) { _animator->Set("arrive", isArrive); }
  void SetMeleeAttackState(bool isState) { _animator->Set("setMeleeAttackState", isState); }
  void SetLegsLayerWeight(float weight) { _animator->SetLayerWeight("legs", weight); }
  // The dead halt of a boss on wheels.
  Task<> Stop();
  // He has lost a weak point. Only a look: it lies over whatever he does.
  void Reel() { _animator->Trigger("reel"); }
  void PlayDeath() { PlayAtOnce("death"); }
  void PlaySecondDeath() { PlayAtOnce("secondDeath"); }
  void SetAnimatorActive(bool isActive) { _animator->SetEnabled(isActive); }
  void ResetAnimator() { _animator->Reset(); }

 protected:
  void Created() override;

 private:
  static std::string AttackState(int index) { return "attack" + std::to_string(index); }
  void PlayAtOnce(std::string_view state);
  void LogMissingAttack(int index);

  std::vector<int> _missingAttacks;
  bool _isAttackBroken = false;
  Inject<IShakeCameraService> _shakeCameraService;
};

// Every boss's machine may use the arrival, the stop and the melee flag.
using FallBossAnimator = BossAnimator;
using CircusFallBossAnimator = BossAnimator;
using LaboratoryBossFallAnimator = BossAnimator;

// Measures how fast a boss walks.
class BossDistanceDeltaChecker final : public Component {
 public:
  void StartLegsAnimate();
  void PauseLegsAnimate() { _isLegsAnimated = false; }
  // The change of x since the last question; 0 while paused.
  float GetDistanceDelta();

 private:
  float _lastHorizontalPos = 0;
  bool _isLegsAnimated = false;
};

// Tells when a figure's machine leaves its state "Comics1", and when the figure goes.
class AnimatorStateMachineObserver final : public Component {
 public:
  Event<> OnStateMachineExitEvent;

 protected:
  void LateFrame() override;
  void Disabled() override { OnStateMachineExitEvent(); }

 private:
  bool _wasInState = false;
};

}  // namespace Game::inline Bosses
