/*
 * Fires a bullet weapon in bursts. AttackCycle waits for the start delay, then repeats: shoot for
 * AttackTime, stop, wait until reloading is allowed, reload. The bullets come from
 * BulletsMechanismComponent, which calls back here for each hit's damage and after firing.
 * Initialize must run first, because it sets the weapon and both callbacks.
 */
#include "Features/Weapons/Attack/NormalBulletsAttackLogic.hpp"

#include "Engine/World/Waits.hpp"
#include "Features/Weapons/Block/BlockWeaponKinds.hpp"

namespace Game::inline Weapons {
namespace {

constexpr float BuffShotDelay = 0.6f;  // seconds

}  // namespace

void NormalBulletsAttackLogic::Initialize(Weapon& weapon) {
  _weapon = &weapon;
  _bulletsMechanismComponent->Init(
      &weapon, *weapon.View->attackSourcePoint, [this] { return GetDamageData(*_weapon); },
      [this] { OnBulletFired(); });
  weapon.OnBulletSpawn.Always([&weapon] { weapon.View->Shoot(); });
}

void NormalBulletsAttackLogic::SetMultipleShooting(int count) {
  // Adds to the present number instead of setting it: 2 on a gun with single bullets makes a row
  // of 3.
  ReplaceShootingMechanism<MultipleBulletsShootingMechanism>(ShootingMechanism().BulletsCountToShoot() +
                                                             count);
}

void NormalBulletsAttackLogic::StartAttackFlow() { StartRoutine(AttackCycle(), "firing bullets"); }

void NormalBulletsAttackLogic::EndAttackFlow() {
  // The cycle is stopped first, so it can't start another burst after the shooting has ended.
  StopRoutines();
  StopShooting();
}

Task<> NormalBulletsAttackLogic::AttackCycle() {
  co_await Seconds(StartDelay());
  for (;;) {
    StartShooting();
    co_await Seconds(_weapon->Stats.AttackTime.Value());
    StopShooting();
    // Runs beside the cycle, so its 0.6 seconds don't lengthen the reload.
    if (BuffShotReached.HasListeners()) StartRoutine(BuffShot(), "the shot of a buff");
    co_await Until([this] { return CanReload(); });
    // Keeps a reload time pushed below zero from reaching the wait.
    co_await Seconds(std::max(_weapon->Stats.ReloadTime.Value(), 0.0f));
  }
}

Task<> NormalBulletsAttackLogic::BuffShot() {
  co_await Seconds(BuffShotDelay);
  BuffShotReached();
}

// The mechanism comes last: its first bullet may win the battle, and so end the flow.
void NormalBulletsAttackLogic::StartShooting() {
  if (_weapon->View->EffectComponent) _weapon->View->EffectComponent->PlayStartAttackEffects();
  // The flag lets each gun count once with the shared sound. StopShooting may run twice, from the
  // cycle and from EndAttackFlow, yet it takes away only what was added here.
  if (_weapon->AttackType() == AttackType::MachineGun && !std::exchange(_isMachineGunSoundActive, true))
    _machineGunAudioController->AddAttackingMachineGuns();
  _bulletsMechanismComponent->StartAttack();
}

void NormalBulletsAttackLogic::StopShooting() {
  _bulletsMechanismComponent->StopAttack();
  if (_weapon->View->EffectComponent) _weapon->View->EffectComponent->PlayStartIdleEffects();
  StopMachineGunSound();
}

void NormalBulletsAttackLogic::StopMachineGunSound() {
  if (std::exchange(_isMachineGunSoundActive, false))
    _machineGunAudioController->RemoveAttackingMachineGuns();
}

void NormalBulletsAttackLogic::OnBulletFired() {
  _weapon->OnBulletSpawn();
  const BlockWeaponKind* kind = FindBlockWeaponKind(_weapon->AttackType());
  // Weapons without a kind or a shot sound of their own fire without a sound from here.
  if (kind && kind->shotSound) _audioService->PlaySound(*kind->shotSound, 0, false, kind->shotMixer);
}

}  // namespace Game::inline Weapons
