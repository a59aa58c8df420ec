#pragma once
#include "Scripts/GeneralServices/Audio/SoundType.hpp"

namespace Game::inline Levels {

// What the place of the running level sounds like.
struct ILevelAudioContext {
  MusicSoundType AmbientMusic = MusicSoundType::None;
  SoundType AdditionalAmbient = SoundType::None;
  MusicSoundType ThemeMusic = MusicSoundType::None;
};

}  // namespace Game::inline Levels
