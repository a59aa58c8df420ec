#include <gtest/gtest.h>

#include <cmath>

#include "Engine/Audio/Audio.hpp"
#include "Engine/World/World.hpp"
#include "Scripts/GeneralServices/Audio/AudioService.hpp"
#include "Scripts/GeneralServices/Audio/SoundConfigProvider.hpp"
#include "Scripts/GeneralServices/WorldServicesInstaller.hpp"
#include "Scripts/Modules/ViewSystem/IWindowRegistry.hpp"

namespace Game {
namespace {

// Keeps how loud each frame was.
struct Meter : AudioOutput {
  struct Reading {
    float peak = 0;
    double power = 0;  // the mean of the squares
  };
  explicit Meter(std::vector<Reading>& readings) : readings(readings) {}
  bool Advance(Mixer& mixer, float seconds) override {
    std::vector<StereoFrame> frames(size_t(std::lround(seconds * Mixer::Rate)));
    mixer.Render(frames.data(), int(frames.size()));
    Reading& reading = readings.emplace_back();
    for (StereoFrame frame : frames) {
      reading.peak = std::max({reading.peak, std::abs(frame.left), std::abs(frame.right)});
      reading.power += (frame.left * frame.left + frame.right * frame.right) / double(frames.size());
    }
    return true;
  }
  std::vector<Reading>& readings;
};

struct NoWindows : IWindowRegistry {
  const std::vector<OpenedWindow>& OpenedWindows() const override { return none; }
  void Register(BaseWindow&) override {}
  void Unregister(BaseWindow&) override {}
  bool CloseLast() override { return false; }
  std::vector<OpenedWindow> none;
};

// The game's own catalogue.
struct BattleSoundTest : testing::Test {
  bool Install() {
    container.BindExisting(sound);
    container.BindExisting(preferences);
    container.BindExisting<NoWindows, IWindowRegistry>(windows);
    container.Bind<GeneralSettingsService>();
    container.Bind<IAssetLoadService>();
    WorldServicesInstaller::Install(container);
    container.Get<IAudioService>().Initialize();
    return true;
  }
  void Pass(float seconds, const std::function<void()>& eachFrame = {}) {
    for (int frames = int(seconds * 60 + 0.5f); frames > 0; --frames) {
      if (eachFrame) eachFrame();
      world.Frame();
      sound.Advance(Clock::FrameLength);
    }
  }
  // Decibels below the fullest level, since that frame.
  double Loudness(size_t since) const {
    double power = 0;
    for (size_t i = since; i < readings.size(); ++i) power += readings[i].power;
    return 10 * std::log10(power / double(readings.size() - since) + 1e-12);
  }

  World world;
  std::vector<Meter::Reading> readings;
  Audio sound{std::make_unique<Meter>(readings)};
  Preferences preferences{Preferences::InMemory};
  NoWindows windows;
  Container container{"test"};
  const bool isInstalled = Install();
  IAudioService& audio = container.Get<IAudioService>();
};

// Everybody fires, strikes and dies in each frame: more than any battle has.
TEST_F(BattleSoundTest, TheFiercestFightNeitherDistortsNorDrownsTheRest) {
  audio.PlayThemeMusic(MusicSoundType::Gameplay);
  audio.SetBattle(true);
  Pass(5);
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
    most = std::max(most, container.Get<SfxPlayer>().Playing().size());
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
  Pass(7);
  double battle = Loudness(readings.size() - 240);
  EXPECT_GT(battle, road + 2);
  audio.SetBattle(false);
  Pass(7);
  EXPECT_LT(Loudness(readings.size() - 240), battle - 2);
  // No quarter of a second is silent.
  for (size_t i = change; i + 15 <= readings.size(); ++i) {
    float peak = 0;
    for (size_t k = i; k < i + 15; ++k) peak = std::max(peak, readings[k].peak);
    ASSERT_GT(peak, 0.01f) << "frame " << i - change;
  }
}

}  // namespace
}  // namespace Game
