#include "Features/Passengers/Views/BlockPassengerAnimator.hpp"

#include "Engine/World/World.hpp"

namespace Game::inline Passengers {

void BlockPassengerAnimator::Animate() {
  if (_animator) _animator->Remove();
  _animator = Object().Add<Animator>("crew");
  _animator->KeepState();
  // So that they don't move in step.
  _animator->Set("individMultiplier", World::Current().LooksDice().Number(0.85f, 1.2f));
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
