/*
 * Plays synthetic tones through Audio and measures the samples that come out, so that volume,
 * pitch, timing and clicks are checked by numbers. Audio hands its Mixer to an AudioOutput on each
 * step; the one used here renders into an Ear, or refuses while it is unplugged. The fixture
 * advances the sound in fixed steps, and Listen keeps just the latest stretch for measuring. The
 * last tests use the real outputs instead, a WAV file and an SDL device.
 */
#include "Engine/Audio/Audio.hpp"

#include <gtest/gtest.h>

#include <cmath>
#include <cstdlib>
#include <numbers>
#include <thread>

#include "Engine/Audio/DeviceOutput.hpp"
#include "Engine/Audio/WavOutput.hpp"
#include "Engine/Core/Console.hpp"
#include "Engine/Storage/Files.hpp"
#include "Tests/Engine/TemporaryFolder.hpp"

namespace Engine {
namespace {

// One step of the game in seconds. At the mixer's rate this is 735 stereo frames, which the size
// of the recorded file below relies on.
constexpr float Frame = 1.0f / 60;

// A sine that starts at zero, the same on both sides. Its length is cut down to whole samples.
std::shared_ptr<const AudioClip> Tone(float hertz, float seconds, float loudness = 0.5f) {
  std::vector<StereoFrame> frames(size_t(seconds * Mixer::Rate));
  for (size_t i = 0; i < frames.size(); ++i) {
    float value = loudness * std::sin(2 * std::numbers::pi_v<float> * hertz * float(i) / Mixer::Rate);
    frames[i] = {value, value};
  }
  return std::make_shared<AudioClip>(std::move(frames), Mixer::Rate);
}

// An output that remembers what it heard, and can be unplugged.
struct Ear {
  std::vector<float> heard;
  bool isPlugged = true;

  float Peak() const {
    float peak = 0;
    for (float value : heard) peak = std::max(peak, std::abs(value));
    return peak;
  }
  // The height and the frequency of a pure tone.
  float Height() const {
    // The mean square of a sine of height h is h * h / 2, so doubling it before the root gives h
    // back: height 0.5 has a mean square of 0.125, and the root of 0.25 is 0.5. It holds for a
    // pure tone only, and heard must not be empty.
    double sum = 0;
    for (float value : heard) sum += value * value;
    return float(std::sqrt(2 * sum / double(heard.size())));
  }
  float Hertz() const {
    int waves = 0;
    // Counts the upward crossings of zero, one for each wave. In 0.4 s of 880 Hz there are about
    // 352; one more or less shifts the result by 2.5 Hz, so callers need some tolerance.
    for (size_t i = 1; i < heard.size(); ++i) waves += heard[i - 1] < 0 && heard[i] >= 0;
    return float(waves) * Mixer::Rate / float(heard.size());
  }
  // The greatest jump between neighbouring samples. A click shows up as a jump far above those of
  // the tone itself.
  float LargestStep() const {
    float step = 0;
    for (size_t i = 1; i < heard.size(); ++i) step = std::max(step, std::abs(heard[i] - heard[i - 1]));
    return step;
  }
};

class EarOutput : public AudioOutput {
 public:
  explicit EarOutput(Ear& ear) : _ear(ear) {}
  bool Advance(Mixer& mixer, float seconds) override {
    // False tells Audio that nothing was rendered. Nothing is added to heard, so the silence of an
    // unplugged device isn't in the measurements either.
    if (!_ear.isPlugged) return false;
    // Rounded, because a float product just below a whole number would otherwise lose a sample on
    // each step.
    std::vector<StereoFrame> frames(size_t(std::lround(seconds * Mixer::Rate)));
    mixer.Render(frames.data(), int(frames.size()));
    // The left side is enough, as Tone fills both alike.
    for (StereoFrame frame : frames) _ear.heard.push_back(frame.left);
    return true;
  }

 private:
  Ear& _ear;
};

class AudioTest : public testing::Test {
 protected:
  void Run(float seconds) {
    // Goes in whole steps: 0.5 s are 30 of them, and a time between two steps is rounded to the
    // nearer one.
    for (int i = 0; i < std::lround(seconds / Frame); ++i) audio.Advance(Frame);
  }
  // What is heard from now on for so long.
  const Ear& Listen(float seconds) {
    // The result is the fixture's own ear, so the next Listen overwrites what an earlier one
    // returned.
    ear.heard.clear();
    Run(seconds);
    return ear;
  }

  // The order matters: the output inside audio refers to ear, and voice refers to audio, so each
  // must be built after and destroyed before what it uses.
  Ear ear;
  Audio audio{std::make_unique<EarOutput>(ear)};
  Voice voice{audio};
};

TEST_F(AudioTest, KnobsActOnTheirGroups) {
  // The tone is always 0.5 high, and height is what should be left of it. A volume knob is in
  // decibels: -6.02 halves the tone to 0.25, and -80 leaves nothing measurable. Rows with an
  // unchanged 0.5 at a closed knob show that the knob doesn't reach that group.
  const struct {
    const char *group, *knob;
    float value, hertz, height;
  } cases[] = {
      {nullptr, "Music", -80, 440, 0.5f},
      {"Master/MainGroup/UI", "UI", -6.02f, 440, 0.25f},
      {"Master/MainGroup/SFX", "UI", -80, 440, 0.5f},
      {"Master/MainGroup/SFX", "SFX", -80, 440, 0},
      {"Master/MainGroup/Music", "MusicLowpass", 22000, 12000, 0.5f},
      {"Master/MainGroup/Music", "MusicLowpass", 2000, 200, 0.5f},
      {"Master/MainGroup/Music", "MusicLowpass", 2000, 2000, 0.3536f},  // -3 dB at the cut-off
      {"Master/MainGroup/Music", "MusicLowpass", 2000, 8000, 0.026f},   // and 12 dB an octave
      {"Master/MainGroup/ThemeMusic", "MusicLowpass", 2000, 8000, 0.5f},
      {"Master/MainGroup/Weapons", "MainGroupLowpass", 2000, 8000, 0.026f},
      {"Master/Overlap", "MainGroupLowpass", 2000, 8000, 0.5f},
  };
  for (auto& [group, knob, value, hertz, height] : cases) {
    SCOPED_TRACE(testing::Message() << (group ? group : "none") << " " << knob << " " << hertz);
    // Put back at the end of the round, since the cases share one Audio and would otherwise add
    // up.
    float before = audio.Get(knob);
    audio.Set(knob, value);
    voice.Clip = Tone(hertz, 2);
    voice.Group = group ? FindAudioGroup(group) : nullptr;
    voice.Play();
    // The first half second isn't measured, so that the change of the knob and the start of the
    // tone don't blur the height. The tone lasts 2 s and so outlives both halves.
    Run(0.5f);
    EXPECT_NEAR(Listen(0.5f).Height(), height, 0.003f);
    audio.Set(knob, before);
  }
  EXPECT_THROW(audio.Set("Trumpets", 0), std::invalid_argument);
  EXPECT_EQ(FindAudioGroup("Master/MainGroup/Trumpets"), nullptr);
}

TEST_F(AudioTest, PitchIsSpeed) {
  voice.Clip = Tone(440, 1);
  voice.Pitch = 2;
  // The argument is a delay, during which the voice is silent. At double pitch the 1 s clip takes
  // 0.5 s, so it ends 0.6 s from here: it still plays after 0.1 + 0.05 + 0.4 s and is over 0.1 s
  // later.
  voice.Play(0.1f);
  EXPECT_EQ(Listen(0.1f).Peak(), 0);
  Run(0.05f);
  EXPECT_NEAR(Listen(0.4f).Hertz(), 880, 5);
  EXPECT_TRUE(voice.IsPlaying());
  Run(0.1f);
  EXPECT_FALSE(voice.IsPlaying());
  EXPECT_EQ(Listen(0.1f).Peak(), 0);
}

TEST_F(AudioTest, TimeIsTheSameWithAndWithoutADevice) {
  for (bool plugged : {true, false}) {
    ear.isPlugged = plugged;
    voice.Clip = Tone(440, 0.5f);
    voice.Play(0.25f);
    int frames = 0;
    // The limit keeps a voice that never ends from hanging the test.
    for (; voice.IsPlaying() && frames < 1000; ++frames) {
      if (frames == 20) voice.Pause();
      if (frames == 50) voice.Resume();
      audio.Advance(Frame);
    }
    // A delay of 0.25 s and a clip of 0.5 s make 45 steps, the pause from step 20 to step 50 adds
    // 30, and one more may pass before the end is noticed.
    EXPECT_NEAR(frames, 45 + 30 + 1, 1) << plugged;
  }
}

TEST_F(AudioTest, ADeviceThatComesBackGoesOnAtTheRightPlace) {
  // One second each of 200, 400 and 800 Hz, so that the frequency heard tells the place in the
  // clip.
  std::vector<StereoFrame> frames;
  for (float hertz : {200.0f, 400.0f, 800.0f}) {
    auto tone = Tone(hertz, 1);
    std::vector<StereoFrame> part(size_t(tone->Length()));
    ClipReader(tone, 0).Read(part.data(), int(part.size()), false);
    frames.insert(frames.end(), part.begin(), part.end());
  }
  voice.Clip = std::make_shared<AudioClip>(frames, Mixer::Rate);
  voice.Loop = true;
  voice.Play();
  EXPECT_NEAR(Listen(0.9f).Hertz(), 200, 10);
  ear.isPlugged = false;
  Run(1.2f);
  audio.Play(Tone(3000, 0.1f));  // is over before anybody hears it
  Run(3);
  ear.isPlugged = true;
  Run(0.1f);
  // By now 0.9 + 1.2 + 3 + 0.1 = 5.2 s have passed, which is 2.2 s into the second round of the 3
  // s clip. The next 0.7 s therefore lie wholly in the 800 Hz part.
  EXPECT_NEAR(Listen(0.7f).Hertz(), 800, 10);
  // The 800 Hz tone alone steps by up to 0.057 between samples.
  EXPECT_LT(ear.LargestStep(), 0.06f);
}

TEST_F(AudioTest, NothingClicks) {
  voice.Clip = Tone(300, 1);  // whole waves, so that it has no seam
  voice.Loop = true;
  voice.Group = FindAudioGroup("Master/MainGroup/Music");
  voice.Play();
  // Each entry switches something on or off. They run one after another on the same voice, so each
  // has to leave it sounding for the next; only the last may end it.
  const std::function<void(bool)> changes[] = {
      [&](bool on) { voice.Volume = on; },
      [&](bool on) { on ? voice.Resume() : voice.Pause(); },
      [&](bool on) { audio.Set("Music", on ? 0 : -80); },
      [&](bool on) { audio.Set("MusicLowpass", on ? 22000 : 2000); },
      [&](bool on) { audio.SetMuted(!on); },
      [&](bool on) { voice.Pitch = on ? 1.1f : 0.9f; },
      [&](bool on) { on ? void() : voice.Stop(); },
  };
  for (auto& change : changes) {
    ear.heard.clear();
    // The odd count makes the last switch an "on". Switching on every step is harsher than any
    // single change, as a fade may be turned round before it is finished.
    for (int i = 0; i < 61; ++i) {
      change(i % 2 == 0);
      audio.Advance(Frame);
    }
    EXPECT_LT(ear.LargestStep(), 0.03f) << &change - changes;  // the tone itself has 0.02
    // Without this, a voice that had fallen silent would pass as free of clicks.
    EXPECT_GT(ear.Peak(), 0.3f) << &change - changes;
  }
  // Nothing in the last entry starts the voice again after Stop, so it stays silent.
  EXPECT_EQ(Listen(0.1f).Peak(), 0);

  std::vector<StereoFrame> wave(Mixer::Rate);  // begins at its highest
  // Fills only the left side, the one that the ear records.
  for (size_t i = 0; i < wave.size(); ++i)
    wave[i].left = 0.5f * std::cos(2 * std::numbers::pi_v<float> * 300 * float(i) / Mixer::Rate);
  voice.Clip = std::make_shared<AudioClip>(wave, Mixer::Rate);
  voice.Play();
  EXPECT_LT(Listen(0.1f).LargestStep(), 0.03f);
}

TEST_F(AudioTest, ManyLoudSoundsNeverDistort) {
  voice.Clip = Tone(100, 3, 0.8f);
  voice.Play();
  EXPECT_NEAR(Listen(0.5f).Peak(), 0.8f, 0.001f);  // untouched below the ceiling
  for (int i = 0; i < 50; ++i) audio.Play(Tone(300 + 7 * float(i), 0.5f, 1));
  // Fifty tones of full height are added to the first one, so their plain sum would go far beyond
  // 1.
  EXPECT_LE(Listen(0.6f).Peak(), 0.92f);
  Run(1);
  // The loud tones are long over and the limiting has let go again. The 3 s tone is still playing,
  // as only 2.6 s of it are used in all.
  EXPECT_NEAR(Listen(0.5f).Peak(), 0.8f, 0.001f);
}

TEST_F(AudioTest, TheQuietestShortSoundGivesWay) {
  // Audio isn't advanced in this test, so no sound ends by time: a voice that stops here has given
  // way to another.
  auto start = [&](Voice& made, std::shared_ptr<const AudioClip> clip, float volume, bool loop) {
    made.Clip = std::move(clip);
    made.Volume = volume;
    made.Loop = loop;
    made.Play();
  };
  auto shot = Tone(440, 1);
  Voice loop(audio), music(audio), quiet(audio), late(audio), faint(audio);
  // The loop and the 11 s music have volume 0 and are thus the quietest, yet they must survive
  // everything below. Only short sounds that don't loop may be dropped.
  start(loop, shot, 0, true);
  start(music, Tone(440, 11), 0, false);
  start(quiet, shot, 0.2f, false);
  // Starts at 3 for the voices begun above, so that exactly MostVoices are playing afterwards and
  // the next one needs a place.
  for (int i = 3; i < Audio::MostVoices; ++i) audio.Play(shot, nullptr, 0.5f);
  EXPECT_TRUE(quiet.IsPlaying());
  start(late, shot, 0.5f, false);
  EXPECT_FALSE(quiet.IsPlaying());
  // Quieter than every short sound still playing, so the newcomer itself is the one to go.
  start(faint, shot, 0.1f, false);
  EXPECT_FALSE(faint.IsPlaying());
  for (int i = 0; i < 2 * Audio::MostVoices; ++i) audio.Play(shot);
  EXPECT_FALSE(late.IsPlaying());
  EXPECT_TRUE(loop.IsPlaying());
  EXPECT_TRUE(music.IsPlaying());
}

TEST_F(AudioTest, FilesLoopWithoutASeam) {
  for (const char* file : {"sounds/LaserAttack.ogg", "music/Ambience.ogg"}) {
    auto clip = audio.Load(file);
    EXPECT_EQ(clip->IsLong(), file[0] == 'm');
    std::vector<StereoFrame> first(2000), around(3000);
    EXPECT_EQ(ClipReader(clip, 0).Read(first.data(), 2000, true), 2000);
    // Begins 1000 samples before the end, so a looping read passes the seam at index 1000 and must
    // go on there with the clip's first samples.
    ClipReader reader(clip, double(clip->Length() - 1000) / clip->Rate());
    EXPECT_EQ(reader.Read(around.data(), 3000, true), 3000);
    for (int i = 0; i < 2000; ++i) ASSERT_NEAR(around[1000 + i].left, first[i].left, 1e-4f) << file << i;
  }
  EXPECT_THROW(audio.Load("sounds/NoSuchSound.ogg"), std::runtime_error);
  EXPECT_THROW(audio.Load("sounds.json"), std::runtime_error);
}

TEST(AudioOutputTest, RecordsARun) {
  TemporaryFolder folder;
  std::filesystem::path file = folder / "run.wav";
  {
    // The inner block destroys the Audio together with its output, so the file is finished before
    // it is read.
    Audio audio(std::make_unique<WavOutput>(file));
    audio.Play(Tone(440, 1));
    for (int i = 0; i < 59; ++i) audio.Advance(Frame);
  }
  std::string wave = *ReadFile(file);
  // A header of 44 bytes, then 59 steps of 735 frames with two 16-bit samples each: 173460 bytes
  // of sound.
  ASSERT_EQ(wave.size(), 44 + 59 * 735 * 4);
  EXPECT_EQ(wave.substr(0, 4) + wave.substr(8, 8), "RIFFWAVEfmt ");
  // Reads four bytes in the machine's own order, which matches the file's on little-endian
  // machines only.
  auto number = [&](size_t at) { return *reinterpret_cast<const uint32_t*>(wave.data() + at); };
  EXPECT_EQ(number(4), wave.size() - 8);
  EXPECT_EQ(number(40), wave.size() - 44);
  int peak = 0;
  for (size_t at = 44; at < wave.size(); at += 2)
    peak = std::max<int>(peak, *reinterpret_cast<const int16_t*>(&wave[at]));
  // Half of the 16-bit range: 0.5 * 32768.
  EXPECT_NEAR(peak, 16384, 50);
}

TEST(AudioOutputTest, PlaysOnADeviceOrInSilence) {
  ConsoleRecorder console;
  ::setenv("SDL_AUDIODRIVER", "dummy", 1);
  {
    Audio audio(std::make_unique<DeviceOutput>());
    Voice voice(audio);
    voice.Clip = Tone(440, 0.2f);
    voice.Play();
    // The 30 steps advance 0.5 s, which is more than the tone's 0.2 s, however little real time
    // the short sleeps take.
    for (int i = 0; i < 30; ++i) {
      audio.Advance(Frame);
      std::this_thread::sleep_for(std::chrono::milliseconds(2));
    }
    EXPECT_FALSE(voice.IsPlaying());
    EXPECT_TRUE(console.Lines().empty());
  }
  ::setenv("SDL_AUDIODRIVER", "no such thing", 1);
  {
    Audio audio(std::make_unique<DeviceOutput>());
    for (int i = 0; i < 600; ++i) audio.Advance(Frame);
    // Ten seconds of steps without a usable device give one line in the log, not one for each try
    // or step.
    EXPECT_EQ(console.Lines().size(), 1u);
  }
  ::unsetenv("SDL_AUDIODRIVER");
}

}  // namespace
}  // namespace Engine
