#pragma once
#include "Features/Infrastructure/Damage/Healthable.hpp"

namespace Game::inline Infrastructure {

// Lets only so many damage numbers jump out of one target: an ordinary one every few frames, aimed hits
// always. Hits in between show none.
class DamageNumberEffect {
 public:
  // Shows the numbers of the hits that pass the delay.
  std::function<void(const DamagePtr&)> OnDamageTaken;

  void Init(Healthable& target, int framesDelay);
  // The number shows `shownDamage`; the hit itself stays as it is.
  void Handle(const DamageData& hit, float shownDamage);
  void AddFrame() { ++_framesPassed; }

 private:
  Ref<Healthable> _target;
  int _framesPassed = 0, _framesDelay = 0;
};

}  // namespace Game::inline Infrastructure
