#pragma once
#include "Features/Infrastructure/Damage/Healthable.hpp"
#include "Scripts/GeneralServices/Effects/IEffectsService.hpp"

namespace Game::inline Buffs {

// Stops raiders for a moment and shows stars above them. Each user has one of his own. Stuns of one raider
// don't add up: the first that is over frees him.
class StunMechanism {
 public:
  explicit StunMechanism(IEffectsService* effectsService) : _effectsService(effectsService) {}

  // The stun belongs to the enemy: it ends in time, also when this mechanism is gone by then.
  void ApplyStun(Healthable& enemy, float stunTime);

 private:
  using Enemies = std::vector<Ref<Healthable>>;
  static Task<> Stun(Healthable& enemy, float stunTime, std::shared_ptr<Enemies> enemiesToStun,
                     Ref<EffectPlayer> effect);
  EffectPlayer* ShowEffect(Healthable& enemy) const;

  std::shared_ptr<Enemies> _enemiesToStun = std::make_shared<Enemies>();  // who shows the stars
  IEffectsService* _effectsService;
};

}  // namespace Game::inline Buffs
