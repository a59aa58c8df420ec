/*
 * Plays the game's own catalogue in long scenes and measures what comes out: readings grow while
 * Pass runs, and Loudness turns the latest stretch of them into decibels. Each scene first lets
 * the music settle and takes its loudness, then compares a fight, or the theme after a change,
 * with that.
 */
#include "Tests/Scripts/GeneralServices/SoundTest.hpp"

namespace Game {
namespace {

// The game's own catalogue.
struct BattleSoundTest : SoundTest {
  BattleSoundTest() : SoundTest(LoadSettings<SoundsConfig>("Audio/sounds")) {}

  // Decibels below the fullest level, since that frame.
  double Loudness(size_t since) const {
    // Powers are averaged before the logarithm. The 1e-12 keeps silence at -120 instead of minus
    // infinity. At least one reading must follow `since`, or zero is divided by zero.
    double power = 0;
    for (size_t i = since; i < readings.size(); ++i) power += readings[i].power;
    return 10 * std::log10(power / double(readings.size() - since) + 1e-12);
  }
};

// Everybody fires, strikes and dies in each frame: more than any battle has.
TEST_F(BattleSoundTest, TheFiercestFightNeitherDistortsNorDrownsTheRest) {
  audio.PlayThemeMusic(MusicSoundType::Gameplay);
  audio.SetBattle(true);
  Pass(5);
  // The last second alone, at 60 frames a second, when the theme has long begun.
  double music = Loudness(readings.size() - 60);
  size_t start = readings.size();
  size_t most = 0;
  Pass(10, [&] {
    for (auto gun : {WeaponSoundType::MachineGunOneShot, WeaponSoundType::PlasmaGunOneShot,
                     WeaponSoundType::Flamethrower, WeaponSoundType::CharacterPistolAttack,
                     WeaponSoundType::CharacterShotgunAttack, WeaponSoundType::CharacterUziAttack})
      audio.PlaySound(gun, 0, false, MixerType::Weapons);
    for (auto event : {SoundType::MobAttackMelee, SoundType::MobDeath, SoundType::MobEliteMeleeAttack,
                       SoundType::MobBaseExplosion, SoundType::CharacterLevelUp})
      audio.PlaySound(event);
    for (auto coin : {UISoundType::CollectGoldSpawn, UISoundType::CollectGoldDiveIntoChest})
      audio.PlaySound(coin);
    most = std::max(most, Playing());
  });
  for (size_t i = start; i < readings.size(); ++i) ASSERT_LE(readings[i].peak, 0.9f) << "frame " << i;
  EXPECT_LT(most, size_t(Audio::MostVoices));
  EXPECT_LT(Loudness(start), music + 15);
}

TEST_F(BattleSoundTest, TheThemeIsCalmBetweenBattlesWithoutAGap) {
  audio.PlayThemeMusic(MusicSoundType::Gameplay);
  Pass(8);
  double road = Loudness(readings.size() - 240);
  audio.SetBattle(true);
  size_t change = readings.size();
  // The last 4 of these 7 seconds are measured, which leaves 3 for the change itself.
  Pass(7);
  double battle = Loudness(readings.size() - 240);
  EXPECT_GT(battle, road + 2);
  audio.SetBattle(false);
  Pass(7);
  EXPECT_LT(Loudness(readings.size() - 240), battle - 2);
  // No quarter of a second is silent.
  for (size_t i = change; i + 15 <= readings.size(); ++i) {
    // The window of 15 frames moves on by one frame at a time, so a gap is found wherever it
    // begins.
    float peak = 0;
    for (size_t k = i; k < i + 15; ++k) peak = std::max(peak, readings[k].peak);
    ASSERT_GT(peak, 0.01f) << "frame " << i - change;
  }
}

}  // namespace
}  // namespace Game
