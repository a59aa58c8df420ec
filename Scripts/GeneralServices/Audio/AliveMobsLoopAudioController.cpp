/*
 * Counts the holders of each sound, so that two adds start one loop and only the second remove
 * stops it.
 */
#include "Scripts/GeneralServices/Audio/AliveMobsLoopAudioController.hpp"

namespace Game::inline Sounds {

void AliveMobsLoopAudioController::AddSoundType(SoundName sound, MixerType mixer) {
  if (sound.Text() == "None") return;
  if (_soundTypeActiveCount[sound.Text()]++ == 0) _sfx->PlaySound(sound, 0, true, mixer);
}

void AliveMobsLoopAudioController::RemoveSoundType(SoundName sound) {
  int& count = _soundTypeActiveCount[sound.Text()];
  // A surplus remove leaves the count at zero.
  if (count > 0 && --count == 0) _sfx->TryStopSound(sound);
}

}  // namespace Game::inline Sounds
