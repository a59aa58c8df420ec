#pragma once
#include <array>
#include <memory>
#include <mutex>
#include <vector>

#include "Engine/Audio/AudioClip.hpp"
#include "Engine/Audio/AudioGroups.hpp"
#include "Engine/Audio/Limiter.hpp"
#include "Engine/Audio/LowPass.hpp"

namespace Engine {

// What shall be heard, from the side of the game.
struct MixSettings {
  struct Voice {
    std::shared_ptr<ClipReader> reader;  // a voice is the same as long as its reader is
    int group = -1;                      // none: straight to the output
    float volume = 1;
    float pitch = 1;
    float delay = 0;  // seconds until it begins, for a new voice
    bool loop = false;
    bool paused = false;
  };
  struct Group {
    float volume = 1;
    float lowpass = LowPass::Open;  // hertz
  };

  std::vector<Voice> voices;
  std::array<Group, AudioGroupCount> groups;
  float volume = 1;
};

// Adds up all voices, group by group. The game hands over its wishes, and whoever needs sound takes it, each
// on a thread of its own. Whatever changes, nothing clicks; however much sounds at once, nothing distorts.
class Mixer {
 public:
  static constexpr int Rate = 44100;  // frames a second, as in the files, which so pass unchanged

  Mixer();

  // Takes the new wishes and leaves old ones in their place, so that their memory is used again.
  void Follow(MixSettings& settings);

  // The next piece of sound.
  void Render(StereoFrame* frames, int count);

  // Forgets all voices at once. Only while nobody renders.
  void Reset();

 private:
  static constexpr int Piece = 64;  // frames that are mixed in one go

  struct Sounding {
    MixSettings::Voice wish;
    bool wanted = true;  // false: the game has let it go
    bool over = false;
    int wait = 0;         // frames until it begins
    float volume = 0;     // on its way to what is wished
    double fraction = 0;  // its place between the middle two of these frames of the clip
    std::array<StereoFrame, 4> last{};
  };

  void TakeWishes();
  static Sounding Begin(const MixSettings::Voice& wish);
  static void Add(Sounding& voice, StereoFrame* bus, int count);
  void MixPiece(StereoFrame* frames, int count);

  std::mutex _lock;  // held only to exchange the wishes
  MixSettings _handedOver;
  bool _isNew = false;

  MixSettings _wishes;
  std::vector<Sounding> _sounding;
  std::array<std::array<StereoFrame, Piece>, AudioGroupCount> _buses;
  std::array<LowPass, AudioGroupCount> _lowpasses;
  std::array<float, AudioGroupCount> _volumes;
  float _volume = 1;
  Limiter _limiter;
};

}  // namespace Engine
