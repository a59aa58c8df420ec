#pragma once
#include "Features/Infrastructure/DamageNumbers/DamageNumberEffect.hpp"

namespace Game::inline Infrastructure {

// Carries hits from enemies to whoever shows their numbers.
class EnemiesDamageNumbersService final {
 public:
  Event<const DamagePtr&> OnNumberEffectCalled;

  // Once a frame for each enemy.
  void UpdateEffects(DamageNumberEffect& effect) {
    effect.OnDamageTaken = [this](const DamagePtr& hit) { OnNumberEffectCalled(hit); };
    effect.AddFrame();
  }
};

}  // namespace Game::inline Infrastructure
