/*
 * Starts a row of the catalogue on a voice, and fades it. Both end the running tween first, so two
 * never pull at one volume.
 */
#include "Scripts/GeneralServices/Audio/SoundController.hpp"

#include "Engine/Tween/ObjectTweens.hpp"

namespace Game::inline Sounds {

void SoundController::PlaySound(const SoundData& sound, std::shared_ptr<const AudioClip> clip,
                                const AudioGroup* group, bool loop, float delay) {
  // Otherwise a fade of the sound before would go on to overwrite the volume set below.
  KillTweens(*this);
  Clip = std::move(clip);
  Group = group;
  Volume = sound.Volume;
  Loop = loop;
  Play(delay > 0 ? delay : sound.Extra.Delay);
}

Tween SoundController::FadeVolume(float target, float seconds) {
  KillTweens(*this);
  return TweenProperty(*this, &Voice::Volume, target, seconds).Ease(Ease::Linear).Unscaled();
}

}  // namespace Game::inline Sounds
