/*
 * Runs tweens and calls as steps on one time line. The Sequence adds them before the start; its
 * core then gets a progress in Show, turns it into seconds and stops at each end or call on the
 * way. At every stop ShowRunning brings the running tweens to that moment before Pass finishes the
 * step. Going back works the same way in reverse.
 */
#include "Engine/Tween/Sequence.hpp"

namespace Engine {
namespace {

constexpr double Tolerance = 1e-6;  // seconds

}  // namespace

// Linear, because another ease would bend the time of all steps together.
Sequence::Sequence() : Tween(new SequenceCore, 0) { Ease(Ease::Linear); }

SequenceCore& Sequence::Steps() const { return static_cast<SequenceCore&>(*Core()); }

Sequence& Sequence::Append(const Tween& tween) {
  // Set before the tween makes the sequence longer, so that Join finds the start of this one. A
  // later Append follows the longest of those side by side.
  Steps().lastAppended = Steps().length;
  return Join(tween);
}

Sequence& Sequence::Join(const Tween& tween) { return Insert(Steps().lastAppended, tween); }

Sequence& Sequence::Insert(double at, const Tween& tween) {
  Steps().Add(at, tween.Core());
  return *this;
}

Sequence& Sequence::Interval(float seconds) {
  Steps().length += seconds;
  return *this;
}

Sequence& Sequence::AddCall(double at, TweenCall call) {
  Steps().AddCall(at, std::move(call));
  return *this;
}

double Sequence::End() const { return Steps().length; }

void SequenceCore::Add(double at, const Owner<TweenCore>& tween) {
  if (!tween || tween->_ended) return;
  tween->_inSequence = true;
  // Comes first, as Total needs the length in seconds, and a tween without length drops to one
  // round before the check for endless ones.
  tween->FixLength();
  if (tween->rounds < 0) throw std::logic_error("an endless tween can't be part of a sequence");
  // GoTo knows no delay, so it goes into the start: at 1 with a delay of 0.5 and two rounds of
  // 0.3, the step runs from 1.5 to 2.1.
  double start = at + tween->delay;
  Insert({start, start + tween->Total(), tween, {}});
}

void SequenceCore::AddCall(double at, TweenCall call) { Insert({at, at, {}, std::move(call)}); }

void SequenceCore::Insert(Step step) {
  if (_started) throw std::logic_error("a sequence that runs can't be changed any more");
  length = std::max(length, step.end);
  auto later = [](const Step& a, const Step& b) { return a.start < b.start; };
  // Behind those with the same start, so that calls at one moment run in the order in which they
  // were added.
  _steps.insert(std::upper_bound(_steps.begin(), _steps.end(), step, later), std::move(step));
}

void SequenceCore::Show(float progress) {
  double goal = Clamp01(progress) * length;
  Turn(goal >= _at);
  // Stops wherever a step ends or a call stands, so that all see each other as they are at that moment.
  while (Step* next = FindNext(goal)) {
    _at = _forwards ? next->end : next->start;
    ShowRunning(false);
    // Callbacks in there may have ended the sequence, and then nothing may move any more.
    if (_ended) return;
    Pass(*next);
    if (_ended) return;
  }
  _at = goal;
  ShowRunning(true);
}

void SequenceCore::Turn(bool forwards) {
  if (_forwards == forwards) return;
  _forwards = forwards;
  // Calls at the turning point have just been made.
  for (Step& step : _steps)
    if (!step.tween && std::abs(step.start - _at) < Tolerance)
      step.where = forwards ? Where::After : Where::Before;
}

SequenceCore::Step* SequenceCore::FindNext(double goal) {
  Step* next = nullptr;
  if (_forwards) {
    // By the end, not by the start: of 0 to 1 and 0.2 to 0.5 the second is passed first.
    for (Step& step : _steps)
      if (step.where != Where::After && step.end <= goal + Tolerance && (!next || step.end < next->end))
        next = &step;
  } else {
    for (Step& step : _steps)  // the last one counts
      if (step.where != Where::Before && step.start >= goal - Tolerance) next = &step;
  }
  return next;
}

// Those that are just being passed on this side are left to Pass.
void SequenceCore::ShowRunning(bool reached) {
  for (Step& step : _steps) {
    if (!step.tween || step.where == (_forwards ? Where::After : Where::Before)) continue;
    // At a stop, a tween that starts right there waits until the one that ends there has been
    // passed, so it reads its start after the other's last value.
    bool begun = step.start < _at || (reached && step.start == _at);
    if (!begun || step.end <= _at || step.tween->Held() != Bond::Free) continue;
    step.where = Where::Inside;
    step.tween->GoTo(_at - step.start);
    if (_ended) return;
  }
}

void SequenceCore::Pass(Step& step) {
  // Marked before any callback runs, so that FindNext doesn't return it again.
  step.where = _forwards ? Where::After : Where::Before;
  if (!step.tween) return step.call();
  TweenCore& tween = *step.tween;
  if (tween.Held() != Bond::Free) return;
  tween.GoTo(_forwards ? tween.Total() : 0);
  if (!_forwards || tween._ended) return;
  // Only forwards. The tween isn't marked as ended, for another round may run it again.
  tween.onDone();
  tween.Finish();
}

void SequenceCore::GoBack() { Again(false); }
void SequenceCore::GoOnwards() { Again(true); }

void SequenceCore::Again(bool onwards) {
  // Backwards, so that where several tweens change the same value, the start of the earliest is
  // written last and stays.
  for (size_t i = _steps.size(); i-- > 0;) {
    if (_steps[i].tween) _steps[i].tween->StartAgain(onwards);
    _steps[i].where = Where::Before;
  }
  _at = 0;
  _forwards = true;
}

void SequenceCore::Forget() {
  TweenCore::Forget();
  for (Step& step : _steps) {
    if (!step.tween) continue;
    // Ended without onDone, since they go down with the sequence.
    step.tween->_ended = true;
    step.tween->Forget();
  }
  _steps.clear();
}

}  // namespace Engine
