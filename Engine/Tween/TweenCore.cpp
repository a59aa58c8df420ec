/*
 * Drives one tween through delay, rounds and end. Advance adds up the time and calls GoTo, which
 * starts the tween if need be, crosses the rounds and shows the value; a sequence calls GoTo
 * itself. Callbacks can end the tween at any point, so `_ended` is checked again after them.
 */
#include "Engine/Tween/TweenCore.hpp"

#include <limits>

namespace Engine {
namespace {

constexpr double TimeTolerance = 1e-6;  // seconds by which sums of frames may miss an end

}  // namespace

void TweenCore::Tie(TweenTie tie) {
  for (TweenTie& place : ties) {
    // A plain tie to the same life is replaced, one with an activation is kept. Places fill from
    // the front, so Held can stop at the first empty one.
    if (place.life && (place.life.Get() != tie.life.Get() || place.activation)) continue;
    place = std::move(tie);
    return;
  }
  throw std::logic_error("a tween can be tied to three objects at most");
}

TweenCore::Bond TweenCore::Held() const {
  Bond bond = Bond::Free;
  for (const TweenTie& tie : ties) {
    if (!tie.life) break;
    if (tie.life->IsOver()) return Bond::Over;
    if (!tie.object) continue;
    if (tie.activation && (!tie.object->IsActiveInScene() || tie.object->Activations() != tie.activation))
      return Bond::Over;
    // Something destroyed may still move out and live on before the frame ends.
    if (tie.object->IsBeingDestroyed()) bond = Bond::Still;
  }
  return bond;
}

void TweenCore::Advance(float seconds, bool isNew) {
  Bond bond = Held();
  if (bond == Bond::Over) return Kill();
  if (bond == Bond::Still || paused || (!isNew && seconds * speed <= 0)) return;
  // A new tween shows its start first, before any time counts.
  if (!isNew) _elapsed += double(seconds) * speed;
  double time = std::max(_elapsed - delay, 0.0);
  if (_elapsed < delay - TimeTolerance) return;
  Start();
  double total = Total();
  bool over = !isNew && time >= total - TimeTolerance;
  // Exactly the total at the end, so that the last value isn't off by a part of a frame.
  GoTo(over ? total : time);
  if (over && !_ended) End();
}

void TweenCore::Start() {
  if (_started || _ended) return;
  FixLength();
  _started = true;
  // The start is read only once; when a sequence starts again, its tweens set out from the same
  // values.
  if (!_read)
    Begin(relative);
  else if (_onwards)
    GoOnwards();
  _read = true;
  _onwards = false;
  onStart();
}

void TweenCore::FixLength() {
  if (_lengthIsFixed) return;
  _lengthIsFixed = true;
  if (bySpeed) {
    Begin(relative);
    // Until now `length` held the speed: a distance of 10 at 4 a second takes 2.5 seconds.
    length = length > 0 ? Distance() / length : 0;
  }
  // Without length, rounds would take no time and GoTo would never get through endless ones.
  if (length <= 0) rounds = 1;
}

double TweenCore::Total() const {
  return rounds < 0 ? std::numeric_limits<double>::infinity() : length * rounds;
}

void TweenCore::GoTo(double time) {
  Start();
  while (!_ended) {
    double begin = _round * length;
    // Each round that is passed shows its end first. With a length of 1 and 3 rounds, a jump to
    // 2.5 ends two rounds and then shows half of the third. Exactly at an end the round isn't left
    // yet.
    if (time > begin + length && _round + 1 != rounds) {
      ShowRound(1);
      if (_ended) return;
      ++_round;
      if (loop == Loop::Restart) GoBack();
      if (loop == Loop::Onwards) GoOnwards();
    } else if (time < begin && _round > 0) {
      ShowRound(0);
      --_round;
    } else {
      return ShowRound(length > 0 ? (time - begin) / length : 1);
    }
  }
}

void TweenCore::ShowRound(double fraction) {
  auto t = float(fraction);
  // Mirrored before the ease, so that the way back runs through the same values.
  if (loop == Loop::BackAndForth && _round % 2) t = 1 - t;
  Show(easing(t));
  if (!_ended) onStep();
}

// After two rounds onwards the start has moved on twice, so a progress of -2 leads back to the
// first one.
void TweenCore::GoBack() { Show(loop == Loop::Onwards ? float(-_round) : easing(0)); }

void TweenCore::StartAgain(bool onwards) {
  if (!_started) return;
  if (!onwards && Held() == Bond::Free) GoBack();
  _onwards = onwards || loop == Loop::Onwards;
  _started = false;
  _round = 0;
}

void TweenCore::End() {
  // Callbacks may drop the last handle, so this one keeps the tween alive until the function is
  // through.
  Owner<TweenCore> self(this);
  // Set before onDone, so that Kill or Complete in the callback does nothing.
  _ended = true;
  onDone();
  Finish();
}

void TweenCore::Complete() {
  if (_ended) return;
  Owner<TweenCore> self(this);
  if (Held() != Bond::Free) return Kill();
  // Fixes the length that the next line reckons with.
  Start();
  GoTo(rounds < 0 ? (_round + 1) * length : Total());
  if (_ended) return;
  _ended = true;
  onDone();
  TellWaiters();
}

void TweenCore::Kill() {
  if (_ended) return;
  _ended = true;
  TellWaiters();
}

void TweenCore::TellWaiters() { HasWaiters() ? FinishLater(Outcome::Done) : Finish(); }

void TweenCore::Forget() {
  // A callback may hold a handle to its own tween; uncleared, the two would keep each other alive.
  onStart.Clear();
  onStep.Clear();
  onDone.Clear();
  if (!IsOver()) TellWaiters();
}

}  // namespace Engine
