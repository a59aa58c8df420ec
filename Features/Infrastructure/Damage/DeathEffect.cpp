/*
 * Listens for the death of the Healthable on its object and then has the effects service play one
 * effect. The fields are read at that moment, so UpdateDeathEffect counts until then.
 */
#include "Features/Infrastructure/Damage/DeathEffect.hpp"

#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"

namespace Game::inline Infrastructure {

void EntityDeathEffect::Started() {
  _death = Object().Get<Healthable>().OnDied.Connect([this] { Play(); });
}

void EntityDeathEffect::Play() {
  if (effectName == EffectName::None) return;
  // `place` wins over `onColliderPosition`, and without a damage collider the latter also ends at
  // the object.
  SceneObject& at = place                ? *place
                    : onColliderPosition ? Object().Get<DamageColliderComponent>().DamageableTransform()
                                         : Object();
  _effectsService->PlayAt(effectName, at.Position(),
                          order != 0 ? order : OrderInLayerConstants::EnemyDiedEffect);
}

}  // namespace Game::inline Infrastructure
