#pragma once
#include <limits>
#include <unordered_map>

#include "Scripts/GeneralServices/Audio/AudioVolumeController.hpp"
#include "Scripts/GeneralServices/Audio/ISoundConfigProvider.hpp"
#include "Scripts/GeneralServices/Audio/SoundController.hpp"

namespace Game::inline Sounds {

// Plays sound effects, each with a voice that is used again. A sound counts as playing until its length has
// passed in game time; a loop, until it is stopped.
class SfxPlayer {
 public:
  void PlaySound(SoundName sound, float delay = 0, bool loop = false, MixerType mixer = MixerType::SFX,
                 std::optional<float> volume = {});
  // However many play already.
  Task<> PlayToEnd(SoundName sound);
  // The same on the Overlap group. No stop reaches it.
  void OverlapSound(SoundName sound);

  // ---- all that play this sound
  void TrySoftStopSound(SoundName sound);  // silent within 0.025 s; they still count as playing
  void TryFadeOutSound(SoundName sound, float seconds);
  void TryStopSound(SoundName sound);
  void StopFirstAddedSound(SoundName sound);

  std::vector<SoundController*> Playing() const;  // all that count as playing

 private:
  struct Sound {
    std::vector<SoundController*> playing;                        // the oldest first
    double lastStart = -std::numeric_limits<double>::infinity();  // in real time
  };

  static bool CanPlay(const SoundData& data, const Sound& sound);
  SoundController* Begin(const SoundData& data, MixerType mixer, bool loop = false, float delay = 0);
  void Count(SoundName name, SoundController& voice);
  Task<> ReleaseAfter(SoundController& voice, float seconds);
  void Release(SoundController& voice);

  Inject<Audio> _audio;
  Inject<AudioVolumeController> _volumes;
  Inject<ISoundConfigProvider> _catalogue;
  std::unordered_map<std::string_view, Sound> _sounds;  // by name
  std::vector<std::unique_ptr<SoundController>> _voices;
  std::vector<SoundController*> _free;
};

}  // namespace Game::inline Sounds
