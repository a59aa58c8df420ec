#pragma once
#include "Features/Infrastructure/Damage/Healthable.hpp"
#include "Scripts/GeneralServices/Effects/IEffectsService.hpp"

namespace Game::inline Buffs {

// Stops raiders for a moment and shows stars above them. Each user has one of his own. Stuns of one raider
// don't add up: the first that is over frees him.
class StunMechanism : public Living {
 public:
  explicit StunMechanism(IEffectsService* effectsService) : _effectsService(effectsService) {}

  // Goes on by itself.
  void ApplyStun(Healthable& enemy, float stunTime);

 private:
  Task<> Stun(Ref<Healthable> enemy, float stunTime);
  EffectPlayer* ShowEffect(Healthable& enemy) const;

  std::vector<Ref<Healthable>> _enemiesToStun;  // who shows the stars
  IEffectsService* _effectsService;
};

}  // namespace Game::inline Buffs
