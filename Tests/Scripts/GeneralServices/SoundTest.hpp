/*
 * Sets up the audio services over a given catalogue and measures the mixed sound instead of
 * playing it. Pass moves the world and then the sound by one frame at a time; with each sound step
 * the Meter renders that stretch and appends a Reading, from which Peak takes the newest.
 */
#pragma once
#include <gtest/gtest.h>

#include <cmath>

#include "Engine/World/World.hpp"
#include "Scripts/GeneralServices/Audio/SfxPlayer.hpp"
#include "Scripts/GeneralServices/Audio/SoundConfigProvider.hpp"
#include "Scripts/GeneralServices/WorldServicesInstaller.hpp"
#include "Scripts/Modules/ViewSystem/WindowRegistry.hpp"

namespace Game {

// Hears what the player would, and keeps how loud each frame was.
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
      // Both channels are added but divided by the number of frames alone, so a steady 1 on both
      // sides gives 2.
      reading.power += (frame.left * frame.left + frame.right * frame.right) / double(frames.size());
    }
    return true;
  }
  std::vector<Reading>& readings;
};

// The services that play the sounds of a catalogue, with a meter in place of the device.
struct SoundTest : testing::Test {
  explicit SoundTest(SoundsConfig sounds) : audio(Install(std::move(sounds))) {}

  void Pass(float seconds, const std::function<void()>& eachFrame = {}) {
    // Rounds to whole frames at 60 a second: 0.25 s makes 15.
    for (int frames = int(seconds * 60 + 0.5f); frames > 0; --frames) {
      if (eachFrame) eachFrame();
      // The world goes first, so a sound started in this frame is already in its reading.
      world.Frame();
      sound.Advance(Clock::FrameLength);
    }
  }
  // Needs a Pass of at least one frame before it, as back() of an empty vector is undefined.
  float Peak() const { return readings.back().peak; }  // of the last frame
  size_t Playing() { return container.Get<SfxPlayer>().Playing().size(); }

  World world;
  std::vector<Meter::Reading> readings;
  // The Meter keeps a reference to readings, which therefore has to be declared above.
  Audio sound{std::make_unique<Meter>(readings)};
  Preferences preferences{Preferences::InMemory};
  std::unique_ptr<SoundConfigProvider> catalogue;
  Container container{"test"};
  // Has to stay the last member: its initializer runs Install, which uses the sound, preferences,
  // catalogue and container declared above.
  IAudioService& audio;

 private:
  IAudioService& Install(SoundsConfig sounds) {
    container.BindExisting(sound);
    container.BindExisting(preferences);
    container.Bind<WindowRegistry, IWindowRegistry>();
    container.Bind<GeneralSettingsService>();
    container.Bind<IAssetLoadService>();
    // The catalogue is made here and not by the container, so the scope has to be open while its
    // constructor runs.
    Container::Scope scope(&container);
    catalogue = std::make_unique<SoundConfigProvider>(std::move(sounds));
    container.BindExisting<SoundConfigProvider, ISoundConfigProvider>(*catalogue);
    WorldServicesInstaller::Install(container);
    container.Get<IAudioService>().Initialize();
    return container.Get<IAudioService>();
  }
};

}  // namespace Game
