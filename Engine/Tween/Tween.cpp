/*
 * The handle side of tweens: the constructor gives the core its length and hands it to the tweens
 * of the world, which starts it. Everything else writes settings into the core or passes a call on
 * to it.
 */
#include "Engine/Tween/Tween.hpp"

#include "Engine/Tween/Tweens.hpp"
#include "Engine/World/World.hpp"

namespace Engine {

Tween::Tween(TweenCore* core, float seconds) : _core(core) {
  _core->length = seconds;
  World::Current().Tweens().Add(*_core);
}

// The settings need a core, unlike the steering below, which does nothing on an empty handle. An
// earlier curve is dropped, as it would win over the ease.
Tween& Tween::Ease(enum Ease ease, float overshoot) {
  _core->easing = {ease, overshoot, nullptr};
  return *this;
}

Tween& Tween::Ease(std::shared_ptr<const Curve> curve) {
  _core->easing.curve = std::move(curve);
  return *this;
}

Tween& Tween::Delay(float seconds) {
  _core->delay = seconds;
  return *this;
}

Tween& Tween::Loops(int times, enum Loop loop) {
  _core->rounds = times;
  _core->loop = loop;
  return *this;
}

Tween& Tween::BySpeed() {
  _core->bySpeed = true;
  return *this;
}

Tween& Tween::Relative() {
  _core->relative = true;
  return *this;
}

Tween& Tween::On(TweenClock clock) {
  _core->clock = clock;
  return *this;
}

Tween& Tween::Id(std::string_view id) {
  // Only the hash is kept, so KillTweensById has to hash in the same way.
  _core->id = std::hash<std::string_view>()(id);
  return *this;
}

Tween& Tween::WhileActive(SceneObject& object) {
  TweenTie tie = TweenTie::To(object);
  // Something that is still inactive has to be active when the tween first moves on.
  tie.activation = object.Activations() + (object.IsActiveInScene() ? 0 : 1);
  _core->Tie(std::move(tie));
  return *this;
}

void Tween::Kill() {
  if (_core) _core->Kill();
}

void Tween::Complete() {
  if (_core) _core->Complete();
}

void Tween::Pause(bool pause) {
  if (_core) _core->paused = pause;
}

void Tween::Speed(float factor) {
  if (_core) _core->speed = factor;
}

void KillTweensOf(const Life* target) { World::Current().Tweens().Kill(target); }
void CompleteTweensOf(const Life* target) { World::Current().Tweens().Complete(target); }
bool HasTweensOf(const Life* target) { return World::Current().Tweens().Has(target); }
void KillTweensById(std::string_view id) {
  World::Current().Tweens().Kill(std::hash<std::string_view>()(id));
}

}  // namespace Engine
