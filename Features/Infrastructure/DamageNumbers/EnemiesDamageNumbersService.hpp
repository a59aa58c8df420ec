#pragma once
#include "Features/Infrastructure/DamageNumbers/DamageNumberEffect.hpp"

namespace Game::inline Infrastructure {

// Carries hits from enemies to whoever shows their numbers.
class EnemiesDamageNumbersService final {
 public:
  Event<const DamagePtr&> OnNumberEffectCalled;
  Event<> OnHidden;  // also those that are flying go

  // Once a frame for each enemy whose numbers are shown. The first call connects the enemy.
  void UpdateEffects(DamageNumberEffect& effect) {
    if (!effect.OnDamageTaken)
      effect.OnDamageTaken = [this](const DamagePtr& hit) {
        if (_isShown) OnNumberEffectCalled(hit);
      };
    effect.AddFrame();
  }
  void SetShown(bool isShown) {
    _isShown = isShown;
    if (!isShown) OnHidden();
  }

 private:
  bool _isShown = true;
};

}  // namespace Game::inline Infrastructure
