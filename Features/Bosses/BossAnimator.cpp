/*
 * Drives a boss's state machine through triggers and flags, and lets attack code wait for what it
 * really plays. BeginAttack and EndOfAttack poll the current state in each frame, and a shared
 * broken flag ends both early. The file also measures the walk that sets the speed of the legs,
 * and reports when a figure leaves one state.
 */
#include "Features/Bosses/BossAnimator.hpp"

#include "Engine/World/Waits.hpp"
#include "Engine/World/World.hpp"
#include "packages/logging/Log.hpp"

namespace Game::inline Bosses {
namespace {
constexpr float TriggerStopDelay = 0.12f;  // seconds
}  // namespace

void BossAnimator::Created() {
  _animator->On("BossJumpShakeCamera", [this] { _shakeCameraService->BossJumpShake(); });
  _animator->On("LongTrillShakeCamera", [this] { _shakeCameraService->BossLongTrill(); });
}

void BossAnimator::SetAttackState(int index) {
  // A break counts against the attack under way, so a new one starts with the flag cleared.
  _isAttackBroken = false;
  _animator->Set("breakAttack", false);  // one that came between two attacks
  if (AnimationSet::Find(_animations).FindClip(AttackState(index)))
    _animator->Trigger(AttackState(index));
  else
    LogMissingAttack(index);
}

Task<bool> BossAnimator::BeginAttack(int index) {
  SetAttackState(index);
  const Clock& clock = World::Current().Clock();
  // The trigger takes effect later, if at all, so the wait has a limit of 2 seconds of game time.
  double end = clock.GameTime() + LongestWait;
  while (!IsAttackStateNow(index)) {
    if (_isAttackBroken) co_return false;
    if (clock.GameTime() >= end) {
      LogMissingAttack(index);
      co_return false;
    }
    co_await NextFrame();
  }
  co_return true;
}

Task<> BossAnimator::EndOfAttack(int index) {
  while (IsAttackStateNow(index) && !_isAttackBroken) co_await NextFrame();
}

Task<> BossAnimator::PlayAttack(int index) {
  if (co_await BeginAttack(index)) co_await EndOfAttack(index);
}

void BossAnimator::LogMissingAttack(int index) {
  // Each index is logged once, since a boss may try the same attack again and again.
  if (std::ranges::count(_missingAttacks, index) > 0) return;
  _missingAttacks.push_back(index);
  Log::Gameplay::Error("The animations {0} don't play {1}", _animations, AttackState(index));
}

void BossAnimator::BreakAttackAnimation() {
  _isAttackBroken = true;
  _animator->Trigger("breakAttack");
  _animator->Evaluate();  // or an attack that starts in this frame would take the break back
}

Task<> BossAnimator::Stop() {
  SetLegsSpeed(0);
  co_await Seconds(TriggerStopDelay);
  _animator->Set("stop", true);
}

void BossAnimator::PlayAtOnce(std::string_view state) {
  _animator->Set(state, true);
  // Evaluates at once, so the state doesn't wait for the animator's next update.
  _animator->Evaluate();
}

void BossDistanceDeltaChecker::StartLegsAnimate() {
  // Starts from the present place, or the first delta would include the way made while paused.
  _lastHorizontalPos = Object().Position().x;
  _isLegsAnimated = true;
}

float BossDistanceDeltaChecker::GetDistanceDelta() {
  if (!_isLegsAnimated) return 0;
  float x = Object().Position().x;
  // Stores the new x and subtracts the old one: from 5 to 4.98 gives -0.02, which SetLegsSpeed
  // turns into 200.
  return x - std::exchange(_lastHorizontalPos, x);
}

void AnimatorStateMachineObserver::LateFrame() {
  bool isInState = Object().Get<Animator>().Now().state == "Comics1";
  // Remembers this frame's state and compares it with the last, so the event comes once for each
  // exit.
  if (std::exchange(_wasInState, isInState) && !isInState) OnStateMachineExitEvent();
}

}  // namespace Game::inline Bosses
