#pragma once
#include <vector>

#include "Engine/Tween/ObjectTweens.hpp"

namespace Engine {

class SequenceCore;

// Tweens one after another, side by side, and calls between them, as one tween. A long frame runs everything
// that it passes, in order. First add all steps, then say how the whole runs:
//
//   Sequence(*this).Append(TweenScale(icon, 1.12f, 0.22f)).Call([this] { Shine(); })
//                  .Append(TweenScale(icon, 1, 0.2f)).Unscaled();
//
// A tween that was added keeps its delay, ease and rounds; clock, speed and pause are the sequence's. One
// that moves by speed reckons with the value that it has when it is added.
class Sequence : public Tween {
 public:
  Sequence();
  // With a target from the start, also for its life.
  template <class T>
    requires std::is_polymorphic_v<T>
  explicit Sequence(T& target) : Sequence() {
    Target(target);
  }

  Sequence& Append(const Tween& tween);             // after all that was added so far
  Sequence& Join(const Tween& tween);               // beside the last one that was appended
  Sequence& Insert(double at, const Tween& tween);  // seconds since the start
  Sequence& Interval(float seconds);                // nothing happens
  // Also when it is passed on the way back, once at a turning point.
  template <class F>
  Sequence& Call(F call) {
    return CallAt(End(), std::move(call));
  }
  template <class F>
  Sequence& CallAt(double at, F call) {
    TweenCall held;
    held.Set(std::move(call));
    return AddCall(at, std::move(held));
  }

 private:
  double End() const;
  Sequence& AddCall(double at, TweenCall call);
  SequenceCore& Steps() const;
};

class SequenceCore final : public TweenCore {
 public:
  void Add(double at, const Owner<TweenCore>& tween);
  void AddCall(double at, TweenCall call);

  double lastAppended = 0;  // seconds since the start

 protected:
  void Begin(bool) override {}
  void Show(float progress) override;
  void GoBack() override;
  void GoOnwards() override;
  void Forget() override;

 private:
  enum class Where : uint8_t { Before, Inside, After };
  struct Step {
    double start, end;
    Owner<TweenCore> tween;  // none for a call
    TweenCall call;
    Where where = Where::Before;
  };

  void Insert(Step step);
  void Turn(bool forwards);
  Step* FindNext(double goal);
  void ShowRunning(bool reached);
  void Pass(Step& step);
  void Again(bool onwards);

  std::pmr::vector<Step> _steps{Pooled::Memory()};  // by their start
  double _at = 0;
  bool _forwards = true;
};

}  // namespace Engine
