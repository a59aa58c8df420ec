#pragma once
#include <filesystem>
#include <future>
#include <map>
#include <memory>
#include <string_view>
#include <vector>

#include "Engine/Audio/AudioOutput.hpp"
#include "Engine/Audio/Mixer.hpp"
#include "Engine/Audio/Voice.hpp"

namespace Engine {

// All that can be heard. It outlives its voices' playing, not their objects.
//
//   _tap = _audio->Load("sounds/Tap.ogg");
//   _audio->Play(_tap, FindAudioGroup("Master/MainGroup/UI"));
class Audio {
 public:
  // Beyond that the quietest short sound gives way, never music or a loop.
  static constexpr int MostVoices = 64;

  explicit Audio(std::unique_ptr<AudioOutput> output = std::make_unique<SilentOutput>());
  ~Audio();
  Audio(const Audio&) = delete;

  // A file below Assets/Audio. Throws when it is missing.
  std::shared_ptr<const AudioClip> Load(const std::filesystem::path& file);

  // Plays a clip once. What must change or end early needs a Voice of its own.
  void Play(std::shared_ptr<const AudioClip> clip, const AudioGroup* group = nullptr, float volume = 1,
            float pitch = 1);

  // The knobs of the groups: levels in decibels, such as "Music" (-80 is silence), and the cut-offs of the
  // low-pass filters in hertz, such as "MusicLowpass" (22000 is open). They may change every frame.
  void Set(std::string_view knob, float value);
  float Get(std::string_view knob) const;

  // Silence without losing time, for a window without the focus. Counts at once, also when no frame follows.
  void SetMuted(bool muted);

  // Called once a frame, after the game, with the frame's unscaled length.
  void Advance(float seconds);

 private:
  friend class Voice;
  void Add(Voice& voice);
  void Remove(Voice& voice);
  void TellMixer();
  void DecodeLoaded();

  std::vector<Voice*> _voices;                     // that play, in the order in which they began
  std::vector<std::unique_ptr<Voice>> _ownVoices;  // for sounds that play once
  std::map<std::string_view, float> _knobs;
  bool _isMuted = false;

  std::vector<std::shared_ptr<const AudioClip>> _loaded;  // and not decoded yet
  std::vector<std::future<void>> _decoding;

  // Kept until the mixer has let them go, so that it never frees memory.
  std::vector<std::shared_ptr<ClipReader>> _readers;
  MixSettings _settings;
  Mixer _mixer;
  bool _isHeard = false;
  std::unique_ptr<AudioOutput> _output;
};

}  // namespace Engine
