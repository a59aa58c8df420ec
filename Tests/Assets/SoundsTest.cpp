/*
 * Compares the sound enums with the sounds table in both directions. The enums are walked first
 * and gather their names, then each row must have its type among these names.
 */
#include <gtest/gtest.h>

#include <set>

#include "Engine/Core/Console.hpp"
#include "Engine/World/World.hpp"
#include "Scripts/GeneralServices/Audio/SoundConfigProvider.hpp"

namespace Game {
namespace {

// All enums share one set of names, so a name that occurs in two of them fails at the insert. None
// stands for no sound and needs no row.
template <class E>
void ExpectSounds(SoundConfigProvider& catalogue, std::set<std::string_view>& known) {
  for (const EnumMember& member : MembersOf<E>()) {
    if (member.name == "None") continue;
    EXPECT_TRUE(known.insert(member.name).second) << "two sounds are called " << member.name;
    SoundData* sound = catalogue.Get(E(member.value));
    EXPECT_TRUE(sound && sound->GetAudioClip()) << member.name;
  }
}

// Everything that the game may play has its row and its files, and no row plays for nobody.
TEST(SoundsTest, AreWhole) {
  World world;
  Audio audio;
  Container container("test");
  container.BindExisting(audio);
  container.Bind<IAssetLoadService>();
  container.Bind<SoundConfigProvider>();
  // Starts before the catalogue is created, so complaints about its loading are caught as well.
  ConsoleRecorder console;
  auto& catalogue = container.Get<SoundConfigProvider>();
  std::set<std::string_view> known;
  ExpectSounds<MusicSoundType>(catalogue, known);
  ExpectSounds<UISoundType>(catalogue, known);
  ExpectSounds<WeaponSoundType>(catalogue, known);
  ExpectSounds<SoundType>(catalogue, known);
  for (const SoundData& sound : LoadSettings<SoundsConfig>("Audio/sounds").Sounds)
    EXPECT_TRUE(known.contains(sound.Type)) << sound.Type;
  for (const ConsoleLine& line : console.Lines()) ADD_FAILURE() << line.text;
}

}  // namespace
}  // namespace Game
