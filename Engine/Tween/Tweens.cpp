#include "Engine/Tween/Tweens.hpp"

#include "Engine/Core/Console.hpp"
#include "Engine/World/World.hpp"

namespace Engine {

Tweens::Tweens() {
  _running.reserve(1024);
  _ended.reserve(1024);
}

Tweens::~Tweens() {
  // Tasks that belong to nobody end here.
  for (Owner<TweenCore>& tween : std::exchange(_running, {})) tween->Finish(WaitCore::Outcome::Cancelled);
}

void Tweens::Add(TweenCore& tween) {
  tween._madeInFrame = World::Current().Clock().Frame();
  _running.push_back(Owner<TweenCore>(&tween));
}

void Tweens::Kill(const Life* target) {
  for (size_t i = 0; i < _running.size(); ++i)
    if (target && _running[i]->target.Get() == target && !IsLeaving(_running[i])) _running[i]->Kill();
}

void Tweens::Kill(size_t id) {
  for (size_t i = 0; i < _running.size(); ++i)
    if (_running[i]->id == id && !IsLeaving(_running[i])) _running[i]->Kill();
}

void Tweens::Complete(const Life* target) {
  // What the callbacks start goes on.
  for (size_t i = 0, count = _running.size(); i < count; ++i)
    if (target && _running[i]->target.Get() == target && !IsLeaving(_running[i]))
      Owner<TweenCore>(_running[i])->Complete();
}

bool Tweens::Has(const Life* target) const {
  for (const Owner<TweenCore>& tween : _running)
    if (target && tween->target.Get() == target && !IsLeaving(tween)) return true;
  return false;
}

int Tweens::Count() const {
  return int(std::count_if(_running.begin(), _running.end(), [](auto& tween) { return !IsLeaving(tween); }));
}

void Tweens::AdvanceStep(float seconds) {
  for (size_t i = 0, count = _running.size(); i < count; ++i)
    if (_running[i]->clock == TweenClock::Steps) Advance(*_running[i], seconds, false);
  Tidy();
}

void Tweens::AdvanceFrame(const Clock& clock) {
  // In the order of TweenClock.
  const float passed[] = {clock.FrameSeconds(), clock.UnscaledFrameSeconds(), clock.WatchedFrameSeconds()};
  for (size_t i = 0, count = _running.size(); i < count; ++i) {
    TweenCore& tween = *_running[i];
    if (tween.clock == TweenClock::Steps) continue;
    // What was made in this very frame only takes its first value.
    const float seconds = passed[size_t(tween.clock)];
    if (seconds > 0) Advance(tween, seconds, tween._madeInFrame == clock.Frame());
  }
  Tidy();
}

void Tweens::Advance(TweenCore& tween, float seconds, bool isNew) {
  Owner<TweenCore> alive(&tween);
  if (IsLeaving(alive)) return;
  try {
    tween.Advance(seconds, isNew);
  } catch (...) {
    Console::Exception("a tween", std::current_exception());
    tween.Kill();
  }
}

void Tweens::Tidy() {
  // Callbacks are let go when the list is in order again: what they held may start or end tweens as it goes.
  size_t kept = 0;
  for (Owner<TweenCore>& tween : _running) {
    if (IsLeaving(tween))
      _ended.push_back(std::move(tween));
    else
      std::swap(_running[kept++], tween);
  }
  _running.resize(kept);
  for (Owner<TweenCore>& tween : _ended)
    if (tween->_ended) tween->Forget();
  _ended.clear();
}

}  // namespace Engine
