#pragma once
#include <string_view>
#include <type_traits>

#include "Engine/Tween/TweenCore.hpp"

namespace Engine {

// Something that changes by itself over time. Making it starts it; Engine/Tween/ObjectTweens.hpp has the
// usual ones, and TweenValue for all others.
//
//   TweenScale(Object(), 1.2f, 0.3f).Ease(Ease::OutBack).OnDone([this] { Open(); });
//   co_await TweenMove(coin, counter, 0.5f).Unscaled();
//
// It moves on from the next frame on. Keep the handle only to steer the tween later: nothing ends with it,
// and steering one that is over does nothing. Who awaits a tween goes on when it is done, and also when it is
// killed.
class Tween {
 public:
  Tween() = default;  // over already
  // Starts a tween of any kind.
  Tween(TweenCore* core, float seconds);

  // ---- how it runs; to be said at once
  Tween& Ease(enum Ease ease, float overshoot = UsualOvershoot);  // OutQuad if nothing is said
  Tween& Ease(std::shared_ptr<const Curve> curve);
  Tween& Delay(float seconds);  // the value at the start is read after it
  Tween& Loops(int times, enum Loop loop = Loop::Restart);
  Tween& Forever(enum Loop loop = Loop::Restart) { return Loops(-1, loop); }
  Tween& BySpeed();   // what was given as seconds is the speed: units or degrees a second
  Tween& Relative();  // the goal is a change of the value at the start
  Tween& On(TweenClock clock);
  Tween& Unscaled() { return On(TweenClock::Unscaled); }  // runs while the game is paused

  // ---- whom it belongs to. It ends with its target, before it would write another value. What moves an
  // object or changes a component has it as its target from the start.
  template <class T>
  Tween& Target(T& thing) {
    _core->target = Owner<Life>(Lives::Of(thing));
    return Tie(thing);
  }
  Tween& Id(std::string_view id);
  // Ends with this object or component as well.
  template <class T>
  Tween& Tie(T& thing) {
    _core->Tie(TweenTie::To(thing));
    return *this;
  }
  // Ends when this object becomes inactive, also when it is active again before the next frame.
  Tween& WhileActive(SceneObject& object);

  // ---- callbacks. They may start, kill and complete tweens, this one too, and destroy objects.
  template <class F>
  Tween& OnStart(F call) {  // after the delay
    _core->onStart.Set(std::move(call));
    return *this;
  }
  template <class F>
  Tween& OnStep(F call) {  // after each new value
    _core->onStep.Set(std::move(call));
    return *this;
  }
  template <class F>
  Tween& OnDone(F call) {  // not when it is killed
    _core->onDone.Set(std::move(call));
    return *this;
  }

  // ---- steering
  bool IsOver() const { return !_core || _core->HasEnded(); }
  void Kill();      // leaves the value as it is
  void Complete();  // sets the value at the end and calls back at once; an endless one ends its present round
  void Pause(bool pause = true);
  void Resume() { Pause(false); }
  void Speed(float factor);

  operator Wait() const { return _core ? Wait(Owner<WaitCore>(_core)) : Wait(); }
  WaitAwaiter operator co_await() const { return Wait(*this).operator co_await(); }

  const Owner<TweenCore>& Core() const { return _core; }

 private:
  Owner<TweenCore> _core;
};

// ---- all tweens of a target, or with an id. Tweens inside a sequence don't count: the sequence does.

void KillTweensOf(const Life* target);
void CompleteTweensOf(const Life* target);
bool HasTweensOf(const Life* target);
void KillTweensById(std::string_view id);

template <class T>
  requires std::is_polymorphic_v<T>
void KillTweens(const T& target) {
  KillTweensOf(Lives::Of(target));
}
template <class T>
  requires std::is_polymorphic_v<T>
void CompleteTweens(const T& target) {
  CompleteTweensOf(Lives::Of(target));
}
template <class T>
  requires std::is_polymorphic_v<T>
bool HasTweens(const T& target) {
  return HasTweensOf(Lives::Of(target));
}

}  // namespace Engine
