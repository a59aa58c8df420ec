#include "Features/Enemies/Mobs/BaseEnemy.hpp"

#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Engine/Physics/Collider.hpp"
#include "Features/Enemies/AimHealthable.hpp"
#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"
#include "Features/Infrastructure/Damage/DamageComponent.hpp"

namespace Game::inline Enemies {

bool BaseEnemy::HasUntappedShield() const {
  return AimHealthable && AimHealthable->IsShown() && AimHealthable->IsAlive() &&
         !AimHealthable->DamageColliderComponent().DamageCollider->IsEnabled();
}

void BaseEnemy::TakeDamage(const DamagePtr& hit) {
  if (TryRedirectDamageToShield(hit)) return;
  Healthable::TakeDamage(hit);
  OnHit(*hit);
}

// The number says what the player has done, not what was left to take.
void BaseEnemy::OnHit(const DamageData& hit) {
  DamageNumberEffect.Handle(hit, DamageComponent().LastDisplayDamage());
}

// Boosters reach a shield that guns can't hit yet. A forced kill is meant for the enemy himself.
bool BaseEnemy::TryRedirectDamageToShield(const DamagePtr& hit) {
  if (!AimHealthable || hit->IsForcedKill) return false;
  if (!AimHealthable->IsAutoTarget() && !(hit->IsBoosterDamage && HasUntappedShield())) return false;
  AimHealthable->TakeForBearer(hit);
  return true;
}

void BaseEnemy::SetSpritesHighlightLayer(bool state) {
  _isHighlightNow = state;
  for (SpriteRenderer* sprite : Object().FindAllBelow<SpriteRenderer>(Search::WithInactive))
    if (sprite->Object().Tag != "Unflashable")
      sprite->Object().SetLayer(state ? "enemyHighlighted" : "Default");
}

}  // namespace Game::inline Enemies
