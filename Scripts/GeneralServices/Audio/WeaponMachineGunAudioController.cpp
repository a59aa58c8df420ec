/*
 * Repeats a single shot in a task while machine guns attack. The first gun starts the task and the
 * last one ends it, so more guns make the shots no denser.
 */
#include "Scripts/GeneralServices/Audio/WeaponMachineGunAudioController.hpp"

#include "Engine/World/Waits.hpp"

namespace Game::inline Sounds {
namespace {

constexpr float ShotInterval = 0.12f;  // seconds of game time

}  // namespace

void WeaponMachineGunAudioController::AddAttackingMachineGuns() {
  if (_activeAttackingMachineGuns++ == 0) _shots = PlayShots();
}

void WeaponMachineGunAudioController::RemoveAttackingMachineGuns() {
  _activeAttackingMachineGuns = std::max(_activeAttackingMachineGuns - 1, 0);
  if (_activeAttackingMachineGuns == 0) _shots.End();
}

Task<> WeaponMachineGunAudioController::PlayShots() {
  // Has no end of its own; RemoveAttackingMachineGuns ends the task.
  while (true) {
    // Played before the wait, so that an attack shorter than the interval is heard as well.
    _sfx->PlaySound(WeaponSoundType::MachineGunOneShot, 0, false, MixerType::Weapons);
    co_await Seconds(ShotInterval);
  }
}

}  // namespace Game::inline Sounds
