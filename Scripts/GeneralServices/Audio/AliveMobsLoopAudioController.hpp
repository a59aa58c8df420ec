#pragma once
#include <unordered_map>

#include "Scripts/GeneralServices/Audio/SfxPlayer.hpp"

namespace Game::inline Sounds {

// One loop for all who make the same sound at once: creatures, their cars, flames on the road. Each who adds
// a sound removes it once. None is ignored.
class AliveMobsLoopAudioController {
 public:
  void AddSoundType(SoundName sound, MixerType mixer = MixerType::SFX);
  void RemoveSoundType(SoundName sound);

 private:
  Inject<SfxPlayer> _sfx;
  std::unordered_map<std::string_view, int> _soundTypeActiveCount;
};

}  // namespace Game::inline Sounds
