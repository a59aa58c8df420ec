/*
 * Gives raiders a shadow that slides along the road below them. AddShadow makes and sizes it,
 * LateFrame moves it sideways with its owner, and Clamp hides it while the owner is too high. A
 * shadow goes when its enemy dies or when the object it follows is gone.
 */
#include "Features/Levels/Objects/ShadowsPool.hpp"

#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"
#include "Features/Infrastructure/Damage/Healthable.hpp"
#include "Scripts/Modules/Levels/RoadsHolder.hpp"

namespace Game::inline Levels {
namespace {

constexpr float VisibleAboveRoad = 0.2f;

}  // namespace

void ShadowComponent::LateFrame() {
  if (!targetTransform) return Object().Destroy();
  // Just x follows the owner; y stays at the road top given to AddShadow, so a jump doesn't lift
  // the shadow.
  Object().MoveTo({targetTransform->World().tx, Object().World().ty});
}

void ShadowsPool::AddShadow(Healthable& enemy, const SpriteRenderer* overridenShadow,
                            SceneObject* overridenShadowRoot, float roadTopYPoint) {
  SceneObject& root = overridenShadowRoot ? *overridenShadowRoot : enemy.Object();
  SceneObject& object = shadowsParent->AddChild("shadow");
  object.SetPosition({root.Position().x, roadTopYPoint});
  auto& shadow = object.Add<ShadowComponent>();
  shadow.targetTransform = root;
  shadow.spriteRenderer = object.Add<SpriteRenderer>("fx-shadow");
  shadow.spriteRenderer->SetColor(CurrentShadowColor);
  Vec2 size = shadow.spriteRenderer->Size();
  const Ref<Collider>& body = enemy.DamageColliderComponent().DamageCollider;
  // An overriding shadow sets width and height, the collider sets the width alone, and with
  // neither the sprite keeps its own size.
  if (overridenShadow)
    size = overridenShadow->Size();
  else if (body)
    size.x = body->WorldBounds().Size().x;
  shadow.spriteRenderer->SetSize(size);

  // Shadows that were destroyed leave empty references behind, which are swept out here so that
  // the list doesn't grow.
  std::erase_if(shadowsList, [](auto& old) { return !old; });
  shadowsList.push_back(shadow);
  shadow._death = enemy.OnDied.Connect([shadow = Ref(shadow)] { shadow->Object().Destroy(); });
}

void ShadowsPool::Clamp() {
  // With the upper road's top at 1.5, an owner at 1.6 keeps its shadow and one at 1.7 or above
  // loses it.
  float highest = roadsHolder->GetRoadByType(RoadType::Upper).TopYPoint + VisibleAboveRoad;
  for (const Ref<ShadowComponent>& shadow : shadowsList)
    if (shadow && shadow->targetTransform)
      shadow->spriteRenderer->SetEnabled(shadow->targetTransform->Position().y < highest);
}

}  // namespace Game::inline Levels
