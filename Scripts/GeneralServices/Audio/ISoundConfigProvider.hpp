#pragma once
#include "Scripts/GeneralServices/Audio/IAudioService.hpp"
#include "Scripts/GeneralServices/Audio/SoundData.hpp"

namespace Game::inline Sounds {

// The catalogue of sounds, Assets/Audio/sounds.json.
class ISoundConfigProvider {
 public:
  virtual ~ISoundConfigProvider() = default;

  // Nothing, and a line in the log, for a sound without a row. So nobody asks for None.
  virtual SoundData* Get(SoundName sound) = 0;
};

}  // namespace Game::inline Sounds
