/*
 * Tests the effects, the music and the mixer of the audio service on a small catalogue of its own.
 * A test asks for a sound, lets time go by with Pass and then looks at the number of playing
 * sounds, at the peak of what is heard or at a value of the mixer. Several tests turn on which
 * time counts: the interval between two starts runs on in a pause, while the delay and the length
 * of an effect such as CoinFlip stand still.
 */
#include "Scripts/GeneralServices/Audio/AudioService.hpp"

#include <gtest/gtest.h>

#include <set>

#include "Engine/Core/Console.hpp"
#include "Scripts/GeneralServices/Audio/WeaponLaserAudioController.hpp"
#include "Scripts/GeneralServices/Audio/WeaponMachineGunAudioController.hpp"
#include "Scripts/GeneralServices/TimeScale/TimeScaleService.hpp"
#include "Tests/Scripts/GeneralServices/SoundTest.hpp"

namespace Game {
namespace {

// Short effects by the sound of a tap, and music by its first seconds.
constexpr const char* Catalogue = R"({"Sounds": [
  {"Type": "MobDeath", "AudioClip": "sounds/Tap.ogg", "Extra": {"MinPlayInterval": 0.1}},
  {"Type": "CoinFlip", "AudioClip": "sounds/Tap.ogg", "Volume": 0.5,
   "Extra": {"LimitCount": true, "MaxCount": 2, "Delay": 0.5, "DelayAfter": 0.3}},
  {"Type": "CoinWin", "RandomClips": ["sounds/Tap.ogg", "sounds/Dust.ogg"], "Extra": {"PitchRandomPercent": 0.5}},
  {"Type": "CoinLose", "AudioClip": "sounds/Tap.ogg", "Extra": {"MuteSame": true}},
  {"Type": "LaserAttack", "AudioClip": "sounds/LaserAttack.ogg"},
  {"Type": "MachineGunOneShot", "AudioClip": "sounds/Tap.ogg"},
  {"Type": "TrainMovementFinal", "AudioClip": "sounds/Tap.ogg"},
  {"Type": "CharacterLevelUp", "AudioClip": "sounds/CharacterLevelUp.ogg", "Extra": {"LowersGuns": true}},
  {"Type": "Tap", "AudioClip": "sounds/Tap.ogg", "Extra": {"LimitCount": true, "MaxCount": 2}},
  {"Type": "Gameplay", "AudioClip": "music/Gameplay.ogg"},
  {"Type": "Boss", "AudioClip": "music/Boss.ogg"},
  {"Type": "WinScreen", "AudioClip": "music/WinScreen.ogg"},
  {"Type": "MainMenu", "AudioClip": "music/MainMenu.ogg"}
]})";

// Peaks under this, 60 dB below 1, count as silent.
constexpr float Silence = 0.001f;

struct AudioServiceTest : SoundTest {
  AudioServiceTest() : SoundTest(FromJson<SoundsConfig>(Catalogue, "the test")) {}

  SfxPlayer& sfx = container.Get<SfxPlayer>();
  TimeScaleService& time = container.Get<TimeScaleService>();
};

// ---- effects

TEST_F(AudioServiceTest, StartsOfASoundKeepTheirDistanceInRealTime) {
  time.PauseGame();
  audio.PlaySound(SoundType::MobDeath);
  Pass(0.05f);
  // At 0.05 seconds the row's interval of 0.1 isn't over and the start is dropped. At 0.1 it is,
  // though the game is paused throughout.
  audio.PlaySound(SoundType::MobDeath);
  EXPECT_EQ(Playing(), 1u);
  Pass(0.05f);
  audio.PlaySound(SoundType::MobDeath);
  EXPECT_EQ(Playing(), 2u);
}

TEST_F(AudioServiceTest, ASoundCountsUntilItsLengthHasPassedInGameTime) {
  // Delay, clip and DelayAfter all count, so the sound holds its place for longer than it is
  // heard. The third start finds both places taken.
  float length = 0.5f + float(sound.Load("sounds/Tap.ogg")->Seconds()) + 0.3f;
  for (int i = 0; i < 3; ++i) audio.PlaySound(SoundType::CoinFlip);
  EXPECT_EQ(Playing(), 2u);
  time.PauseGame();
  Pass(length + 1);
  EXPECT_EQ(Playing(), 2u);
  time.PlayGame();
  Pass(length - 0.1f);
  EXPECT_EQ(Playing(), 2u);
  Pass(0.2f);
  EXPECT_EQ(Playing(), 0u);
  audio.PlaySound(SoundType::CoinFlip);
  EXPECT_EQ(Playing(), 1u);
}

TEST_F(AudioServiceTest, WhatStillWaitsForItsMomentWaitsForTheGame) {
  // The delay is 0.5: 0.3 run before the pause and 0.1 after it, which is still too early, and
  // 0.15 more make 0.55.
  audio.PlaySound(SoundType::CoinFlip);
  Pass(0.3f);
  time.PauseGame();
  for (int i = 0; i < 20; ++i) {
    Pass(0.1f);
    ASSERT_LT(Peak(), Silence) << "in the pause";
  }
  time.PlayGame();
  Pass(0.1f);
  EXPECT_LT(Peak(), Silence);
  Pass(0.15f);
  EXPECT_GT(Peak(), Silence);
}

TEST_F(AudioServiceTest, ButtonsAreHeardHoweverLongTheGameIsPaused) {
  time.PauseGame();
  // More taps than the two that the row allows at once: they must free their places in a pause as
  // well, or the third would be silent.
  for (int taps = 0; taps < 5; ++taps) {
    audio.PlaySound(UISoundType::Tap);
    Pass(0.05f);
    EXPECT_GT(Peak(), Silence) << "after " << taps << " taps";
    Pass(1);
  }
}

TEST_F(AudioServiceTest, GunsAreQuieterUnderALevelUp) {
  float usual = sound.Get("Weapons");
  audio.PlaySound(SoundType::CharacterLevelUp);
  Pass(0.2f);
  EXPECT_LT(sound.Get("Weapons"), usual - 5);
  // Switched off, the group goes to -80 even while it is lowered. Afterwards it must come back to
  // exactly the value from before.
  container.Get<GeneralSettingsService>().SetSoundOn(false);
  Pass(0.1f);
  EXPECT_EQ(sound.Get("Weapons"), -80);
  container.Get<GeneralSettingsService>().SetSoundOn(true);
  Pass(4);
  EXPECT_EQ(sound.Get("Weapons"), usual);
}

TEST_F(AudioServiceTest, ChanceInSoundsLeavesTheGamesDiceAlone) {
  uint64_t dice = world.Dice().State(), looks = world.LooksDice().State();
  std::set<float> pitches;
  std::set<double> lengths;
  // The two clips differ in length, so two lengths mean that both were drawn; thirty draws make it
  // most unlikely to miss one. The pitch strays by up to 0.5 on either side of 1.
  for (int i = 0; i < 30; ++i) {
    audio.PlaySound(SoundType::CoinWin);
    pitches.insert(sfx.Playing().back()->Pitch);
    lengths.insert(sfx.Playing().back()->Clip->Seconds());
  }
  EXPECT_EQ(world.Dice().State(), dice);
  EXPECT_EQ(world.LooksDice().State(), looks);
  EXPECT_EQ(lengths.size(), 2u);
  EXPECT_GT(pitches.size(), 20u);
  EXPECT_GE(*pitches.begin(), 0.5f);
  EXPECT_LE(*pitches.rbegin(), 1.5f);
}

TEST_F(AudioServiceTest, ANewSoundSilencesItsLikeWhenItsRowSaysSo) {
  audio.PlaySound(SoundType::CoinLose);
  // The older sound is muted rather than stopped, so it stays first in the list.
  audio.PlaySound(SoundType::CoinLose, 0, false, MixerType::UI, 0.7f);
  EXPECT_EQ(sfx.Playing()[0]->Volume, 0);
  EXPECT_EQ(sfx.Playing()[1]->Volume, 0.7f);
}

TEST_F(AudioServiceTest, LoopsPlayUntilTheyAreStopped) {
  for (int i = 0; i < 3; ++i) audio.PlaySound(WeaponSoundType::LaserAttack, 0, true);
  Pass(20);
  EXPECT_EQ(Playing(), 3u);
  audio.StopFirstAddedSound(WeaponSoundType::LaserAttack);
  EXPECT_EQ(Playing(), 2u);
  // Silences the loops but keeps them in the list. The fade below takes them out when its one
  // second is over.
  audio.TrySoftStopSound(WeaponSoundType::LaserAttack);
  Pass(0.1f);
  EXPECT_LT(Peak(), Silence);
  EXPECT_EQ(Playing(), 2u);
  audio.TryFadeOutSound(WeaponSoundType::LaserAttack, 1);
  Pass(0.9f);
  EXPECT_EQ(Playing(), 2u);
  Pass(0.2f);
  EXPECT_EQ(Playing(), 0u);
}

// ---- sounds of many at once

TEST_F(AudioServiceTest, AllLasersShareOneLoopThatPauses) {
  auto& lasers = container.Get<WeaponLaserAudioController>();
  // With no laser firing this must leave the count at zero: at -1, two of the three removals below
  // would already end the loop.
  lasers.RemoveAttackingWeapon();
  for (int i = 0; i < 3; ++i) lasers.AddAttackingWeapon();
  EXPECT_EQ(Playing(), 1u);
  {
    GamePause pause(time);
    Pass(0.1f);
    EXPECT_LT(Peak(), Silence);
  }
  Pass(0.1f);
  EXPECT_GT(Peak(), Silence);
  for (int i = 0; i < 2; ++i) lasers.RemoveAttackingWeapon();
  EXPECT_EQ(Playing(), 1u);
  lasers.RemoveAttackingWeapon();
  EXPECT_EQ(Playing(), 0u);
}

TEST_F(AudioServiceTest, AllMachineGunsShareTheirShots) {
  auto& guns = container.Get<WeaponMachineGunAudioController>();
  guns.AddAttackingMachineGuns();
  guns.AddAttackingMachineGuns();
  int shots = 0;
  auto countShots = [&](float seconds) {
    // Each frame counts the shots that play and then stops them, so none is counted twice.
    for (shots = 0; seconds > 0; seconds -= Clock::FrameLength) {
      size_t before = Playing();
      audio.TryStopSound(WeaponSoundType::MachineGunOneShot);
      shots += int(before);
      Pass(Clock::FrameLength);
    }
    return shots;
  };
  EXPECT_EQ(countShots(1.2f), 10);
  guns.RemoveAttackingMachineGuns();
  EXPECT_GT(countShots(1), 0);
  guns.RemoveAttackingMachineGuns();
  // Lets go by what may still be under way before the silence is measured.
  countShots(0.1f);
  EXPECT_EQ(countShots(1), 0);
}

// ---- music

TEST_F(AudioServiceTest, MusicStartsAndStopsWhileTheGameIsPaused) {
  TimeScaleService time;
  GamePause pause(time);
  audio.PlayThemeMusic(MusicSoundType::Gameplay);
  Pass(3);
  EXPECT_GT(Peak(), Silence);
  Engine::Run(audio.PauseThemeMusic(), "pause");
  Pass(2.5f);
  EXPECT_LT(Peak(), Silence);
}

TEST_F(AudioServiceTest, AFadedThemePausesUnlessAnotherHasBegun) {
  audio.PlayThemeMusic(MusicSoundType::Gameplay);
  Pass(3);
  EXPECT_GT(Peak(), Silence);
  Engine::Run(audio.PauseThemeMusic(), "pause");
  Pass(2.5f);
  EXPECT_LT(Peak(), Silence);

  audio.PlayThemeMusic(MusicSoundType::Gameplay);
  Pass(3);
  Engine::Run(audio.PauseThemeMusic(), "pause");
  Pass(1);
  // Begun 1 second into the fade of the old theme, whose end must not pause the new one.
  audio.PlayThemeMusic(MusicSoundType::Boss);
  Pass(5);
  EXPECT_GT(Peak(), Silence);
}

TEST_F(AudioServiceTest, TheMenusTrackComesBackWhileItFadesOut) {
  audio.PlayMainMenuMusic();
  Pass(2);
  Engine::Run(audio.PauseMainMenuMusic(), "pause");
  Pass(0.3f);
  // The same track is asked for again 0.3 seconds into its fade, which must no longer silence it.
  audio.PlayMainMenuMusic();
  Pass(2);
  EXPECT_GT(Peak(), Silence);
}

TEST_F(AudioServiceTest, TheFinalMovementEndsWithItsSoundAlsoWhenThatIsStopped) {
  audio.PlayThemeMusic(MusicSoundType::Gameplay);
  Task<> movement = audio.PlayFinalTrainMovement();
  Pass(0.3f);
  EXPECT_EQ(Playing(), 1u);
  EXPECT_FALSE(movement.IsOver());
  // The movement waits for its sound, so stopping the sound must release it too, or whoever awaits
  // it would hang.
  audio.TryStopSound(SoundType::TrainMovementFinal);
  Pass(0.1f);
  EXPECT_TRUE(movement.IsOver());
}

TEST_F(AudioServiceTest, TheMenusTrackFollowsTheVictorysMusic) {
  Task<> movement = audio.PlayFinalTrainMovement();
  Pass(11.5f);
  Pass(3);
  EXPECT_GT(Peak(), Silence);
}

// ---- mixer

TEST_F(AudioServiceTest, SwitchesMuteTheirGroups) {
  auto& settings = container.Get<GeneralSettingsService>();
  // The music has the levels -5 and -20, and -80 when it is off. A change of level while it is off
  // is kept for later: switched on again, it is at -20. ThemeMusic is muted separately and stays
  // at -80.
  audio.UpdateMusicVolume(true);
  EXPECT_EQ(sound.Get("Music"), -5);
  audio.SetThemeMusicMuted(true);
  settings.SetMusicOn(false);
  settings.SetSoundOn(false);
  for (const char* group : {"Music", "ThemeMusic", "UI", "SFX", "Skills", "Weapons", "Overlap"})
    EXPECT_EQ(sound.Get(group), -80) << group;
  audio.UpdateMusicVolume(false);
  EXPECT_EQ(sound.Get("Music"), -80);
  settings.SetMusicOn(true);
  EXPECT_EQ(sound.Get("Music"), -20);
  EXPECT_EQ(sound.Get("ThemeMusic"), -80);
  for (bool on : {false, true}) {
    settings.SetSoundOn(on);
    audio.PlaySound(SoundType::CoinLose);
    Pass(0.05f);
    EXPECT_EQ(Peak() > Silence, on);
  }
}

TEST_F(AudioServiceTest, MufflingWindowsCloseAndOpenTheFiltersOfTheMusic) {
  auto expectCutoffs = [&](float hertz) {
    EXPECT_EQ(sound.Get("MusicLowpass"), hertz);
    EXPECT_EQ(sound.Get("ThemeMusicLowpass"), hertz);
  };
  time.PauseGame();
  audio.PopupFilterSounds(false);
  // Now both values of the flag hold the filters shut. The cutoff slides down to 2000 within 0.45
  // seconds, even in a pause.
  audio.PopupFilterSounds(true);
  Pass(0.2f);
  EXPECT_GT(sound.Get("MusicLowpass"), 2000);
  Pass(0.25f);
  expectCutoffs(2000);
  // Takes back one of the two, so the filters stay shut.
  audio.PopupDisableFilter(true);
  Pass(0.45f);
  expectCutoffs(2000);
  audio.SetGameplayState(true);  // there the other window doesn't count
  Pass(0.45f);
  expectCutoffs(22000);
  audio.SetGameplayState(false);
  Pass(0.45f);
  // Opens the filters at once, without a slide: no time passes before the check.
  audio.ResetPopupFilter();
  expectCutoffs(22000);
}

// ---- catalogue

TEST_F(AudioServiceTest, FaultsInTheCatalogueAreLoggedOnce) {
  ConsoleRecorder console;
  Container::Scope scope(&container);
  // Of two rows with one type the first counts, hence the volume 0.3. A row whose clip can't be
  // loaded is still found but has no clip, and a type without a row gives null. Each case makes
  // one line in the log.
  SoundConfigProvider faulty(FromJson<SoundsConfig>(
      R"({"Sounds": [{"Type": "Tap", "Volume": 0.3}, {"Type": "Tap"}, {"Type": "Dust", "AudioClip": "none.ogg"}]})",
      "the test"));
  EXPECT_EQ(faulty.Get(UISoundType::Tap)->Volume, 0.3f);
  EXPECT_FALSE(faulty.Get(UISoundType::Dust)->GetAudioClip());
  EXPECT_FALSE(faulty.Get(UISoundType::Portal));
  EXPECT_TRUE(console.Has("Duplicate sound: Tap"));
  EXPECT_TRUE(console.Has("none.ogg"));
  EXPECT_TRUE(console.Has("Can't find sound with type: Portal"));
  EXPECT_EQ(console.Lines().size(), 3u);
}

}  // namespace
}  // namespace Game
