#pragma once
#include "Features/Infrastructure/Damage/Healthable.hpp"
#include "Scripts/GeneralServices/Effects/IEffectsService.hpp"

namespace Game::inline Infrastructure {

// Plays an effect where its Healthable dies.
class EntityDeathEffect final : public Component {
 public:
  // ---- set by the template
  EffectName effectName = EffectName::None;
  bool onColliderPosition = false;  // at the collider for hits, else at the object
  Ref<SceneObject> place;           // or there
  int order = 0;                    // 0: in front of all raiders

  void UpdateDeathEffect(EffectName name) { effectName = name; }

 protected:
  void Started() override;

 private:
  void Play();

  Inject<IEffectsService> _effectsService;
  Connection _death;
};

}  // namespace Game::inline Infrastructure
