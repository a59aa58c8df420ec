/*
 * Turns members of the four sound enumerations into the names by which the catalogue is searched.
 */
#include "Scripts/GeneralServices/Audio/SoundName.hpp"

#include "Engine/Data/Enum.hpp"

namespace Game::inline Sounds {
namespace {

template <class E>
std::string_view NameOf(E sound) {
  // Find gives null for a number that is no member of E, so it is checked before the name is read.
  const EnumMember* member = MembersOf<E>().Find(int(sound));
  return member ? member->name : "";
}

}  // namespace

SoundName::SoundName(MusicSoundType sound) : _text(NameOf(sound)) {}
SoundName::SoundName(UISoundType sound) : _text(NameOf(sound)) {}
SoundName::SoundName(WeaponSoundType sound) : _text(NameOf(sound)) {}
SoundName::SoundName(SoundType sound) : _text(NameOf(sound)) {}

}  // namespace Game::inline Sounds
