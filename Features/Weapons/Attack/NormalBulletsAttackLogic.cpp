#include "Features/Weapons/Attack/NormalBulletsAttackLogic.hpp"

#include "Engine/World/Waits.hpp"

namespace Game::inline Weapons {
namespace {

constexpr float AttackStartDelay = 0.3f, BuffShotDelay = 0.6f;  // seconds

}  // namespace

void NormalBulletsAttackLogic::Initialize(Weapon& weapon) {
  _weapon = &weapon;
  _mechanism->Init({.Weapon = weapon,
                    .BulletPoint = weapon.View->attackSourcePoint,
                    .DamageData = [this] { return GetDamageData(*_weapon); },
                    .OnBulletFired = [this] { PlayShotSound(); }});
}

void NormalBulletsAttackLogic::StartAttackFlow() { StartRoutine(AttackCycle(), "firing bullets"); }

void NormalBulletsAttackLogic::EndAttackFlow() {
  StopRoutines();
  StopShooting();
}

Task<> NormalBulletsAttackLogic::AttackCycle() {
  co_await Seconds(AttackStartDelay);
  for (;;) {
    StartShooting();
    co_await Seconds(_weapon->Stats.AttackTime.Value());
    StopShooting();
    if (BuffShotReached.HasListeners()) StartRoutine(BuffShot(), "the shot of a buff");
    co_await Seconds(std::max(_weapon->Stats.ReloadTime.Value(), 0.0f));
  }
}

Task<> NormalBulletsAttackLogic::BuffShot() {
  co_await Seconds(BuffShotDelay);
  BuffShotReached();
}

void NormalBulletsAttackLogic::StartShooting() {
  if (_weapon->View->EffectComponent) _weapon->View->EffectComponent->PlayStartAttackEffects();
  _weapon->View->SetAttack(true);
  _mechanism->StartAttack();
  if (_weapon->AttackType() != AttackType::MachineGun || _isMachineGunSoundActive ||
      !_machineGunAudioController)
    return;
  _isMachineGunSoundActive = true;
  _machineGunAudioController->AddAttackingMachineGuns();
}

void NormalBulletsAttackLogic::StopShooting() {
  _mechanism->StopAttack();
  _weapon->View->SetAttack(false);
  if (_weapon->View->EffectComponent) _weapon->View->EffectComponent->PlayStartIdleEffects();
  StopMachineGunSound();
}

void NormalBulletsAttackLogic::StopMachineGunSound() {
  if (std::exchange(_isMachineGunSoundActive, false))
    _machineGunAudioController->RemoveAttackingMachineGuns();
}

// Machine guns share a sound of their own.
void NormalBulletsAttackLogic::PlayShotSound() {
  _weapon->View->Shoot();
  if (_weapon->AttackType() == AttackType::PlasmaGun)
    _audioService->PlaySound(WeaponSoundType::PlasmaGunOneShot, 0, false, MixerType::Weapons);
}

}  // namespace Game::inline Weapons
