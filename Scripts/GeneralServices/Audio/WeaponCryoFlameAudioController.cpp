/*
 * Counts the attacking flamethrowers and lets one loop be heard while there are any. The first
 * attack makes the loop; later ones only turn its volume up and down.
 */
#include "Scripts/GeneralServices/Audio/WeaponCryoFlameAudioController.hpp"

#include "Scripts/GeneralServices/Audio/AudioMixerGroups.hpp"

namespace Game::inline Sounds {

void WeaponCryoFlameAudioController::AddAttackingFlamethrower() {
  // The count rises in any case, but only the step from 0 to 1 goes on.
  if (_activeAttackingWeaponsCount++ > 0) return;
  SoundData* sound = _catalogue->Get(WeaponSoundType::CryoFlameAttackLoop);
  if (!sound) return;
  if (!_loop)
    _loop.emplace(*_audio).PlaySound(*sound, sound->AudioClip.Get(),
                                     AudioMixerGroups::Get(MixerType::Weapons), true);
  // Needed for a loop that is there already, which the last removal has turned down to 0.
  _loop->Volume = sound->Volume;
}

void WeaponCryoFlameAudioController::RemoveAttackingFlamethrower() {
  // From 2 to 1 the stream goes on; only from 1 to 0 is the end played.
  if (_activeAttackingWeaponsCount == 0 || --_activeAttackingWeaponsCount > 0) return;
  _sfx->PlaySound(WeaponSoundType::CryoFlameAttackEnd, 0, false, MixerType::Weapons);
  if (_loop) _loop->Volume = 0;
}

void WeaponCryoFlameAudioController::SetPaused(bool paused) {
  if (!_loop) return;
  if (paused)
    _loop->Pause();
  else
    _loop->Resume();
}

}  // namespace Game::inline Sounds
