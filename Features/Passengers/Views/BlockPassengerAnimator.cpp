#include "Features/Passengers/Views/BlockPassengerAnimator.hpp"

#include "Engine/World/World.hpp"

namespace Game::inline Passengers {

void BlockPassengerAnimator::Animate() {
  if (_animator) _animator->Remove();
  _animator = Object().Add<Animator>("crew");
  _animator->KeepState();
  // So that they don't move in step. Their hands carry guns, so this decides where shots begin.
  _animator->Set("individMultiplier", World::Current().Dice().Number(0.85f, 1.2f));
}

void BlockPassengerAnimator::SetAttackStyle(AttackStyle style, float windUpSeconds) {
  constexpr float ThrowMoment = 0.08f, CastMoment = 0.4f;  // seconds into the clips
  if (!_animator) return;
  _animator->Set("attackStyle", float(style));
  _animator->Set("attackSpeed", (style == AttackStyle::Cast ? CastMoment : ThrowMoment) / windUpSeconds);
}

void BlockPassengerAnimator::ForceIdleEmotion() {
  if (!_animator) return;
  _animator->Play("Idle Emotion");
  _animator->Evaluate();
}

void BlockPassengerAnimator::Trigger(std::string_view parameter) {
  if (_animator) _animator->Trigger(parameter);
}
void BlockPassengerAnimator::Set(std::string_view parameter, bool state) {
  if (_animator) _animator->Set(parameter, state);
}

}  // namespace Game::inline Passengers
