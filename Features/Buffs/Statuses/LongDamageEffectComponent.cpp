/*
 * Keeps one lasting effect of each name on a raider. Init must come before Handle, since it finds
 * the object that effects hang on.
 */
#include "Features/Buffs/Statuses/LongDamageEffectComponent.hpp"

#include "Features/Buffs/Statuses/EffectPlaces.hpp"
#include "Features/Infrastructure/Sorting/OrderInLayerConstants.hpp"

namespace Game::inline Buffs {

void LongDamageEffectComponent::Init(Healthable& target) {
  SceneObject& body = GetBodyObject(target);
  _parent = body;
  // Directly on the enemy the order is the one for long damage effects; inside a body's group the
  // default stays.
  if (&body == &target.Object()) _sortingOrder = OrderInLayerConstants::LongDamageEffects;
}

void LongDamageEffectComponent::Handle(EffectName effectName, const Bounds& worldArea) {
  Ref<EffectPlayer>& effect = _damageEffects[effectName];
  // A running effect is left alone, and one that has stopped plays again at its old place and
  // size.
  if (effect && effect->particleSystem->IsPlaying()) return;
  if (!effect) {
    effect = _effectsService->GetEffect(effectName);
    if (!effect || !_parent) return;
    effect->Object().SetParent(_parent.Get());
    effect->Object().SetPosition(worldArea.Center());
    effect->Object().SetLocalScale(1);
    effect->SetSize(Bounds::Around({}, worldArea.Size()));
  }
  effect->SetOrder(_sortingOrder);
  effect->PlayWithoutRelease();
}

void LongDamageEffectComponent::StopPlay() {
  // The map is emptied first, so a later Cleanup can't release the same effects again.
  for (auto& [name, effect] : std::exchange(_damageEffects, {}))
    if (effect) effect->ReleaseWhenGone();
}

void LongDamageEffectComponent::Cleanup() {
  for (auto& [name, effect] : std::exchange(_damageEffects, {}))
    if (effect) effect->Release();
}

}  // namespace Game::inline Buffs
