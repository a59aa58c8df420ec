#pragma once
#include <vector>

#include "Engine/Tween/TweenCore.hpp"

namespace Engine {

class Clock;

// All running tweens of a world, in the order in which they were made. Game code makes and finds them through
// Engine/Tween/Tween.hpp.
class Tweens {
 public:
  Tweens();
  ~Tweens();

  void Add(TweenCore& tween);
  void Kill(const Life* target);
  void Kill(size_t id);
  void Complete(const Life* target);
  bool Has(const Life* target) const;
  int Count() const;

  // ---- called by the world. What is added meanwhile moves on the next time.
  void AdvanceStep(float seconds);
  void AdvanceFrame(const Clock& clock);

 private:
  static bool IsLeaving(const Owner<TweenCore>& tween) { return tween->_ended || tween->_inSequence; }
  void Advance(TweenCore& tween, float seconds, bool isNew);
  void Tidy();

  std::vector<Owner<TweenCore>> _running, _ended;
};

}  // namespace Engine
