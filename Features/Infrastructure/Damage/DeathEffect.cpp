#include "Features/Infrastructure/Damage/DeathEffect.hpp"

#include "Engine/Graphics/SortingGroup.hpp"
#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"

namespace Game::inline Infrastructure {

void EntityDeathEffect::Started() {
  _death = Object().Get<Healthable>().OnDied.Connect([this] { Play(); });
}

void EntityDeathEffect::Play() {
  if (effectName == EffectName::None || !_effectsService) return;
  EffectPlayer* effect = _effectsService->GetEffect(effectName);
  if (!effect) return;
  if (auto* group = effect->Object().Find<SortingGroup>())
    group->SetOrder(order != 0 ? order : OrderInLayerConstants::EnemyDiedEffect);
  SceneObject& at = place                ? *place
                    : onColliderPosition ? Object().Get<DamageColliderComponent>().DamageableTransform()
                                         : Object();
  effect->Object().SetPosition(at.Position());
  effect->Play();
}

}  // namespace Game::inline Infrastructure
