#pragma once
#include "Engine/Audio/Audio.hpp"
#include "Engine/Tween/Tween.hpp"
#include "Scripts/GeneralServices/Audio/SoundData.hpp"

namespace Game::inline Sounds {

// A voice for the catalogue's sounds, one after another. Its volume fades in real time.
class SoundController final : public Living, public Voice {
 public:
  using Voice::Voice;

  // With the volume and the delay of the sound's row; a delay above 0 replaces the latter.
  void PlaySound(const SoundData& sound, std::shared_ptr<const AudioClip> clip, const AudioGroup* group,
                 bool loop, float delay = 0);

  // Ends the fade before it, whose OnDone isn't called then.
  Tween FadeVolume(float target, float seconds);

  // ---- kept by its player
  bool IsFadingOut = false;  // or has done so
  std::string_view Key;      // the sound that it is counted for, if any
  Task<> Ending;             // waits until it is free again
};

}  // namespace Game::inline Sounds
