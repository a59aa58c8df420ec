#pragma once
#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Features/Buffs/Statuses/StunEffectData.hpp"
#include "Features/Infrastructure/Damage/Healthable.hpp"
#include "Scripts/GeneralServices/Effects/IEffectsService.hpp"

namespace Game::inline Buffs {

// Wraps an enemy and holds it until it is told to let go, or the enemy dies. What can't move can't be held.
class StunWithEffectMechanism {
 public:
  StunWithEffectMechanism(Container* services, const StunEffectData& data);

  void Apply(Healthable& enemy);
  void Remove(Healthable& enemy);

 private:
  void SpawnEffect(Healthable& enemy);
  void SpawnCrushEffect(const Healthable& enemy) const;

  IEffectsService* _effectsService;
  StunEffectData _data;
  Ref<SpriteRenderer> _spriteRenderer;
  Connection _death;
  bool _isApplied = false;
};

}  // namespace Game::inline Buffs
