/*
 * Chooses the clip for one play: a random one of RandomClips, or AudioClip when that list is
 * empty.
 */
#include "Scripts/GeneralServices/Audio/SoundData.hpp"

#include "Engine/World/World.hpp"

namespace Game::inline Sounds {

std::shared_ptr<const AudioClip> SoundData::GetAudioClip() const {
  return RandomClips.empty() ? AudioClip.Get() : World::Current().SoundsDice().Pick(RandomClips).Get();
}

}  // namespace Game::inline Sounds
