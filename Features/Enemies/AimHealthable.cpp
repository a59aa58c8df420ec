#include "Features/Enemies/AimHealthable.hpp"

#include "Features/Enemies/AimOnEnemy.hpp"
#include "Features/Infrastructure/Damage/DamageColliderComponent.hpp"
#include "Scripts/Extensions/PumpAnim.hpp"

namespace Game::inline Enemies {
namespace {

constexpr int FramesBetweenShieldNumbers = 4;

}  // namespace

void AimHealthable::Initialize() {
  _death = OnDied.Connect([this] { KillEffect(); });
  SetHittable(false);
  DamageNumberEffect.Init(*this, FramesBetweenShieldNumbers);
  if (_aimView) AimOnEnemy = std::make_shared<Enemies::AimOnEnemy>(*_aimView);
  _isOpenWithoutTap = _abTestService->IsEnabled(AbFeature::NoTapAim);
}

void AimHealthable::SetHittable(bool state) {
  if (const Ref<Collider>& collider = DamageColliderComponent().DamageCollider) collider->SetEnabled(state);
}

void AimHealthable::Show() {
  PumpAnim::Pump(Object());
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

void AimHealthable::TakeDamage(const DamagePtr& hit) {
  float damage = hit->Damage;
  BaseEnemy::TakeDamage(hit);
  if (!hit->IsForcedKill) DamageNumberEffect.Handle(hit);
  hit->Damage = damage;  // it may go on to others
  if (AimOnEnemy) AimOnEnemy->OnDamage();
}

void AimHealthable::KillEffect() {
  SetActiveParts();
  _vibrationService->VibratePreset(HapticPreset::Success);
  _shakeCameraService->BossJumpShake();
  _effectsService->PlayAt(_destroyEffectName, Object().Position());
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
  if (dynamic_cast<const AimHealthable*>(&target)) return true;
  auto* enemy = dynamic_cast<const BaseEnemy*>(&target);
  return enemy && enemy->AimHealthable && enemy->AimHealthable->IsAlive();
}

}  // namespace Game::inline Enemies
