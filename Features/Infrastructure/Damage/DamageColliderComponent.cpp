/*
 * Picks points on the collider for hits and fits the train's collider to a new height.
 */
#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"

#include "Scripts/Extensions/RandomExtensions.hpp"

namespace Game::inline Infrastructure {

Vec2 DamageColliderComponent::GetRandomDamagePoint() const {
  return DamageCollider ? RandomPointInBounds(DamageCollider->WorldBounds()) : Object().Position().XY();
}

void TowerHealthColliderSizeComponent::HandleSize(float height) {
  healthCollider->SetLocalScale({healthCollider->LocalScale().x, height});
  Vec3 place = healthCollider->Position();
  // For a collider one unit high and centred on its object this keeps the lower edge at the
  // tower's y: height 6 at y 2 puts the centre at 5.
  healthCollider->SetPosition({place.x, tower->Position().y + height / 2, place.z});
}

}  // namespace Game::inline Infrastructure
