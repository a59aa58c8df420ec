#pragma once
#include "Engine/Audio/Audio.hpp"
#include "Scripts/Game.hpp"

namespace Game::inline Sounds {

// Moves the low-pass filters of the mixer. Cut-offs are hertz, durations seconds.
class MixerLowpassController {
 public:
  // Music and theme together, in real time.
  void SetMusicMuffled(bool muffled, float fadeDuration);
  // Makes all but the Overlap group dull for a while.
  void PlayMainGroupDip(float cutoff, float fadeIn, float hold, float fadeOut);

 private:
  void FadeLowpass(std::string_view knob, float cutoff, float duration);

  Inject<Audio> _audio;
};

}  // namespace Game::inline Sounds
