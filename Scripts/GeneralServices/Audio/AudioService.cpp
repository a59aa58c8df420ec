/*
 * Brings the sound parts to their starting state and joins an overlapping effect with a dip of the
 * main group's filter, which leaves that effect clear.
 */
#include "Scripts/GeneralServices/Audio/AudioService.hpp"

namespace Game::inline Sounds {

void AudioService::Initialize() {
  _popupFilter->Reset();
  _volumes->Initialize();
  _pause->Initialize();
}

void AudioService::OverlapSound(SoundName sound, float startCutoffDuration, float delay,
                                float fadeOutDuration, int lowPass) {
  _sfx->OverlapSound(sound);
  _lowpass->PlayMainGroupDip(float(lowPass), startCutoffDuration, delay, fadeOutDuration);
}

}  // namespace Game::inline Sounds
