#pragma once
#include "Scripts/Game.hpp"
#include "Scripts/GeneralServices/Audio/SoundType.hpp"

namespace Game::inline Sounds {

// A sound of any of the enumerations, by the name that the catalogue knows it by.
class SoundName {
 public:
  SoundName(MusicSoundType sound);
  SoundName(UISoundType sound);
  SoundName(WeaponSoundType sound);
  SoundName(SoundType sound);

  std::string_view Text() const { return _text; }

 private:
  std::string_view _text;
};

}  // namespace Game::inline Sounds
