/*
 * Takes a breakable shield or weak point through its life: closed after Initialize, opened by
 * Show, hittable after a tap reported by AimState, or at once when no tap is needed, and finally
 * broken or made to vanish. Hits come directly through TakeDamage or by way of the bearer through
 * TakeForBearer, and both remember booster hits so that one isn't counted twice. Death reaches
 * KillEffect through the connection made in Initialize.
 */
#include "Features/Enemies/AimHealthable.hpp"

#include "Features/Bosses/BaseBoss.hpp"
#include "Features/Enemies/AimOnEnemy.hpp"
#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"
#include "Features/Infrastructure/HealthView/HealthableView.hpp"
#include "Scripts/Extensions/PumpAnim.hpp"

namespace Game::inline Enemies {
namespace {

constexpr int FramesBetweenShieldNumbers = 4;

}  // namespace

void AimHealthable::Initialize() {
  _death = OnDied.Connect([this] { KillEffect(); });
  // Stays closed to hits until Show or AimState opens it.
  SetHittable(false);
  DamageNumberEffect.Init(*this, FramesBetweenShieldNumbers);
  if (HealthView()) HealthView()->SetAnimationScaleFromDamageMultiplier(damageScaleView, damageScaleDuration);
  if (_aimView) AimOnEnemy = std::make_shared<Enemies::AimOnEnemy>(*_aimView);
  _isOpenWithoutTap = _abTestService->IsEnabled(AbFeature::NoTapAim);
}

void AimHealthable::SetHittable(bool state) {
  if (const Ref<Collider>& collider = DamageColliderComponent().DamageCollider) collider->SetEnabled(state);
}

void AimHealthable::Show() {
  PumpAnim::Pump(Object());
  // The mark invites to a tap, so it is left out where none is needed.
  if (_mark) _mark->SetActive(!_isOpenWithoutTap);
  if (_isOpenWithoutTap) SetHittable(true);
  _isShown = true;
}

void AimHealthable::AimState(bool state) {
  SetHittable(state);
  if (_mark) _mark->SetActive(!state);
  if (AimOnEnemy) AimOnEnemy->SetActiveState(state);
  _wasTap = state;
}

// The area of a booster finds the open shield and its bearer, who passes the hit on. Whoever of them comes
// first, it counts once.
void AimHealthable::TakeDamage(const DamagePtr& hit) {
  if (hit->IsBoosterDamage) {
    _reachedBy = hit;
    // The bearer came first: TakeForBearer has stored this hit and dealt its damage, so it is
    // dropped here. The memory is cleared either way.
    if (std::exchange(_takenForBearer, nullptr) == hit) return;
  }
  BaseEnemy::TakeDamage(hit);
}

void AimHealthable::TakeForBearer(const DamagePtr& hit) {
  if (hit->IsBoosterDamage) {
    // The other order: TakeDamage has already dealt with this hit.
    if (_reachedBy == hit) return;
    _takenForBearer = hit;
  }
  BaseEnemy::TakeDamage(hit);
}

void AimHealthable::OnHit(const DamageData& hit) {
  // A forced kill skips the usual reaction to a hit, but the marker still gets its call.
  if (!hit.IsForcedKill) BaseEnemy::OnHit(hit);
  if (AimOnEnemy) AimOnEnemy->OnDamage();
}

float AimHealthable::Amplify(float damage, const DamageData& hit) const {
  return OwnerBoss ? OwnerBoss->Amplify(damage, hit) : damage;
}

void AimHealthable::ForceDetach() {
  // The flag is touched only while it is alive, so one that the player broke never counts as
  // force-detached.
  if (!IsAlive() || std::exchange(_wasForceDetached, true)) return;
  ForceKill();
}

void AimHealthable::Vanish() {
  // Must come before ForceDetach, or the death that it causes would play KillEffect. The state
  // which that method resets is therefore reset by hand below.
  _death.Disconnect();
  ForceDetach();
  _isShown = false;
  SetHittable(false);
  Object().SetActive(false);
}

void AimHealthable::SetSortingOrder(int order) {
  // Each sprite gets an order of its own: from 10, three sprites take 10, 11 and 12, inactive ones
  // included, so leave that much room above.
  for (SpriteRenderer* sprite : Object().FindAllBelow<SpriteRenderer>(Search::WithInactive))
    sprite->SetOrder(order++);
}

void AimHealthable::KillEffect() {
  SetActiveParts();
  _vibrationService->VibratePreset(HapticPreset::Success);
  _shakeCameraService->BossJumpShake();
  _effectsService->PlayAt(_destroyEffectName, Object().Position());
  for (const Ref<ParticleSystem>& particles : _specialDestroyParticles) particles->Play();
  if (AimOnEnemy) AimOnEnemy->WasKilled();
  if (_mark) _mark->SetActive(false);
  _isShown = false;
  SetHittable(false);
}

void AimHealthable::SetActiveParts() {
  for (const Ref<SceneObject>& part : _objectsToDisable)
    if (part) part->SetActive(false);
  for (const Ref<SceneObject>& part : _objectsToEnable)
    if (part) part->SetActive(true);
  _isDisabled = true;
}

bool IsShielded(const Healthable& target) {
  // A shield counts even when broken, while a bearer counts only as long as its shield is alive.
  if (dynamic_cast<const AimHealthable*>(&target)) return true;
  auto* enemy = dynamic_cast<const BaseEnemy*>(&target);
  return enemy && enemy->AimHealthable && enemy->AimHealthable->IsAlive();
}

}  // namespace Game::inline Enemies
