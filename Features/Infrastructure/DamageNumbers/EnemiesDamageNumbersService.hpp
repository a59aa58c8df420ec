#pragma once
#include "Features/Infrastructure/DamageNumbers/DamageNumberEffect.hpp"

namespace Game::inline Infrastructure {

// Carries hits from enemies to whoever shows their numbers.
class EnemiesDamageNumbersService final {
 public:
  Event<const DamagePtr&> OnNumberEffectCalled;

  // Once a frame for each enemy whose numbers are shown. The first call connects the enemy.
  void UpdateEffects(DamageNumberEffect& effect) {
    if (!effect.OnDamageTaken)
      effect.OnDamageTaken = [this](const DamagePtr& hit) { OnNumberEffectCalled(hit); };
    effect.AddFrame();
  }
};

}  // namespace Game::inline Infrastructure
