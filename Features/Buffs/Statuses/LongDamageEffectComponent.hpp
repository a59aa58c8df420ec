#pragma once
#include <map>

#include "Features/Infrastructure/Damage/Healthable.hpp"
#include "Scripts/GeneralServices/Effects/IEffectsService.hpp"

namespace Game::inline Buffs {

// The effects that last on a raider, such as flames: one of each name.
class LongDamageEffectComponent final : public Component {
 public:
  void Init(Healthable& target);
  void Handle(EffectName effectName, const Bounds& worldArea);
  // Nothing new comes; each goes back to its pool with its last particle.
  void StopPlay();
  // All of them go back at once: the raider is dead.
  void Cleanup();

 protected:
  void Destroyed() override { Cleanup(); }

 private:
  Inject<IEffectsService> _effectsService;
  Ref<SceneObject> _parent;
  int _sortingOrder = 100;
  std::map<EffectName, Ref<EffectPlayer>> _damageEffects;
};

}  // namespace Game::inline Buffs
