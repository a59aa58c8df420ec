/*
 * Runs the firing of a held gun as one endless routine: a magazine of evenly spaced shots, then
 * the reload, then the next magazine. Starting and ending the flow starts and stops that routine.
 * Each shot plays the animation, the view's effect and the sound, and then takes a bullet from the
 * bullets service. Stats are read anew in each round, so a changed buff works without a restart.
 */
#include "Features/Passengers/Weapons/PassengerShotgunAttackLogic.hpp"

#include "Engine/World/Waits.hpp"
#include "Features/Passengers/Views/BlockPassengerAnimator.hpp"
#include "Features/PlayerWeapon/Combat/PlayerWeaponBuffs.hpp"
#include "Features/Weapons/Bullets/RigidbodyBullet.hpp"
#include "Scripts/Extensions/MathExtensions.hpp"
#include "Scripts/Extensions/RandomExtensions.hpp"

namespace Game::inline Passengers {
namespace {

constexpr float ShortestReloadShown = 0.3f;  // seconds
constexpr float SlowestBullet = 0.9f, FastestBullet = 1.1f;

WeaponSoundType ShotSound(AttackType type) {
  switch (type) {
    case AttackType::Pistol:
      return WeaponSoundType::CharacterPistolAttack;
    case AttackType::PassengerMachineGun:
      return WeaponSoundType::MachineGunOneShot;
    case AttackType::Uzi:
      return WeaponSoundType::CharacterUziAttack;
    // Shotgun and sniper both end here.
    default:
      return WeaponSoundType::CharacterShotgunAttack;
  }
}

}  // namespace

void PassengerShotgunAttackLogic::StartAttackFlow() {
  _inAttackFlow = true;
  StartRoutine(MagazineCycle(), "emptying magazines");
}

void PassengerShotgunAttackLogic::EndAttackFlow() {
  // The exchange lets the reload animation play only if a flow was running, so a second call
  // merely stops routines.
  if (std::exchange(_inAttackFlow, false) && _weapon->PassengerAnimator)
    _weapon->PassengerAnimator->PlayReload();
  StopRoutines();
}

// Leaves the flow flag as it is. The new cycle begins with the random delay again, and the rest of
// the old magazine is dropped.
void PassengerShotgunAttackLogic::RestartAttackCycle() {
  StopRoutines();
  StartRoutine(MagazineCycle(), "emptying magazines");
}

void PassengerShotgunAttackLogic::ChangeBullet(bool isBooster) {
  _bulletType = isBooster ? BulletType::PlayerBoosterBullet : BulletType::PlayerBullet;
}

Task<> PassengerShotgunAttackLogic::MagazineCycle() {
  // They don't all begin at once.
  co_await Seconds(GetRandom(0.0f, std::max(_weapon->Stats.ReloadTime.Value(), 0.0f)));
  for (;;) {
    // Each magazine starts with plain bullets, which is what ends a booster.
    ChangeBullet(false);
    float pause = std::max(_weapon->TimeBetweenBullets, 0.0f);
    // The size is taken once per magazine, so the chance of an extra bullet is rolled once and not
    // at each shot.
    for (int shot = 0, size = GetMagazineSize(); shot < size; ++shot) {
      // Half a pause stands before the first shot and half after the last. Three shots at 0.2 wait
      // 0.1, 0.2, 0.2 and 0.1, which is 0.6 or three full pauses, as EstimateDps reckons.
      if (pause > 0) co_await Seconds(shot == 0 ? pause / 2 : pause);
      Shoot();
    }
    if (pause > 0) co_await Seconds(pause / 2);

    float reload = std::max(_weapon->Stats.ReloadTime.Value(), 0.0f);
    if (reload > ShortestReloadShown) {
      if (_weapon->PassengerAnimator) _weapon->PassengerAnimator->PlayReload();
      if (_weapon->AttackType() == AttackType::Pistol)
        _audioService->PlaySound(WeaponSoundType::CharacterPistolReload, 0, false, MixerType::Weapons);
    }
    co_await Seconds(reload);
  }
}

int PassengerShotgunAttackLogic::GetMagazineSize() const {
  const PlayerWeaponCombatBuffs& buffs = _weapon->CombatBuffs;
  int extra = std::max(buffs.ExtraBulletsPerShot, 0);
  if (buffs.AdditionalBulletChance > 0 && RollPercent(buffs.AdditionalBulletChance)) ++extra;
  // A magazine of 6 with 2 extra bullets and a lucky roll holds 9. The lower bound of 1 keeps a
  // round from passing without a shot.
  return std::max(_weapon->MagazineSize + extra, 1);
}

void PassengerShotgunAttackLogic::Shoot() {
  if (_weapon->PassengerAnimator) _weapon->PassengerAnimator->PlayAttack();
  _weapon->View->Shoot();
  _audioService->PlaySound(ShotSound(_weapon->AttackType()), 0, false, MixerType::Weapons);
  SpawnBullet();
}

void PassengerShotgunAttackLogic::SpawnBullet() {
  auto* ricochet = _weapon->Buffs->GetBuff<PlayerRicochetBuff>();
  bool springs = ricochet && ricochet->IsActive();
  // An active ricochet buff wins over the booster's bullet.
  BaseBullet& bullet = _bulletsService->Get(springs ? BulletType::PlayerRicochetBullet : _bulletType);
  if (auto* springing = dynamic_cast<RicochetBullet*>(&bullet); springing && springs)
    springing->SetRicochet(ricochet->Count(), ricochet->Damage());

  SceneObject& muzzle = *_weapon->View->attackSourcePoint;
  bullet.Object().SetPosition(muzzle.Position().XY());
  bullet.Object().SetAngle(muzzle.Angle());
  bullet.Init(_weapon, DirectionOf(muzzle.Angle()), GetDamageData(*_weapon),
              GetRandom(SlowestBullet, FastestBullet));
}

}  // namespace Game::inline Passengers
