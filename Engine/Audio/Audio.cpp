/*
 * Runs the game's side of the sound. Voices enter and leave the list through Voice::Play and Stop,
 * and Advance moves their clocks on each frame whether or not the output can be heard. While it
 * can, the playing voices and the groups' knobs are handed to the mixer as one set of wishes, and
 * newly loaded clips go to a background thread. Readers are shared with the mixer, so a second
 * list here holds on to them until nobody else does.
 */
#include "Engine/Audio/Audio.hpp"

#include <algorithm>
#include <cmath>
#include <stdexcept>
#include <utility>

#include "Engine/Storage/Folders.hpp"

namespace Engine {
namespace {

constexpr float Silence = -80;  // decibels

// 20 decibels are a factor of ten, so -20 gives 0.1. At -80 the result is exactly 0, not 0.0001.
float Factor(float decibels) { return decibels > Silence ? std::pow(10.0f, decibels / 20) : 0.0f; }

}  // namespace

Audio::Audio(std::unique_ptr<AudioOutput> output) : _output(std::move(output)) {
  for (const AudioGroup& group : AudioGroups) {
    if (!group.level.empty()) _knobs[group.level] = 0;
    if (!group.lowpass.empty()) _knobs[group.lowpass] = LowPass::Open;
  }
}

// Stop takes the voice out of the list, which ends the loop. Voices owned elsewhere are then no
// longer playing, so their destructors don't reach for this object.
Audio::~Audio() {
  _output.reset();  // nobody mixes any more
  while (!_voices.empty()) _voices.back()->Stop();
}

std::shared_ptr<const AudioClip> Audio::Load(const std::filesystem::path& file) {
  return _loaded.emplace_back(std::make_shared<AudioClip>(Folders::Assets() / "Audio" / file));
}

void Audio::Play(std::shared_ptr<const AudioClip> clip, const AudioGroup* group, float volume, float pitch) {
  Voice& voice = *_ownVoices.emplace_back(std::make_unique<Voice>(*this));
  voice.Clip = std::move(clip);
  voice.Group = group;
  voice.Volume = volume;
  voice.Pitch = pitch;
  voice.Play();
}

void Audio::Set(std::string_view knob, float value) {
  // Throws for an unknown knob before the map can add it. The keys are views of the names in
  // AudioGroups, and a caller's string might not live as long.
  Get(knob);
  _knobs[knob] = value;
}

float Audio::Get(std::string_view knob) const {
  auto found = _knobs.find(knob);
  if (found == _knobs.end()) throw std::invalid_argument("no sounds have a knob '" + std::string(knob) + "'");
  return found->second;
}

void Audio::SetMuted(bool muted) {
  _isMuted = muted;
  if (_isHeard) TellMixer();
}

void Audio::Advance(float seconds) {
  bool wasHeard = std::exchange(_isHeard, _output->Advance(_mixer, seconds));
  if (wasHeard && !_isHeard) {
    // When sound comes back, TellMixer makes new readers at each voice's place by then, so the
    // silent time is skipped.
    for (Voice* voice : _voices) voice->_reader.reset();
    _mixer.Reset();
  }
  // Backwards, since a voice that ends here erases itself from the list, which moves only those
  // that have had their turn.
  for (size_t i = _voices.size(); i-- > 0;) _voices[i]->Advance(seconds);
  std::erase_if(_ownVoices, [](auto& voice) { return !voice->IsPlaying(); });
  if (_isHeard) {
    TellMixer();
    DecodeLoaded();
  }
  // A count of 1 means that voice, settings and mixer have all let go.
  std::erase_if(_readers, [](auto& reader) { return reader.use_count() == 1; });
}

void Audio::Add(Voice& voice) {
  _voices.push_back(&voice);
  // The new voice is already in the list, so it may itself be the one that gives way. Among
  // equally quiet ones the oldest goes. If all are loops or long, none does and the list grows
  // past the limit.
  if (_voices.size() <= MostVoices) return;
  Voice* quietest = nullptr;
  for (Voice* other : _voices)
    if (!other->Loop && !other->_clip->IsLong() && (!quietest || other->Volume < quietest->Volume))
      quietest = other;
  if (quietest) quietest->Stop();
}

void Audio::Remove(Voice& voice) { std::erase(_voices, &voice); }

void Audio::TellMixer() {
  _settings.voices.clear();
  for (Voice* voice : _voices) {
    // Stop drops the reader, so a voice that is played again counts as a new one for the mixer.
    if (!voice->_reader) {
      voice->_reader = std::make_shared<ClipReader>(voice->_clip, voice->_place);
      _readers.push_back(voice->_reader);
    }
    int group = voice->Group ? voice->Group->Index() : -1;
    _settings.voices.push_back({voice->_reader, group, voice->Volume, voice->Speed(), float(voice->_delay),
                                voice->Loop, voice->_isPaused});
  }
  for (int i = 0; i < AudioGroupCount; ++i) {
    const AudioGroup& group = AudioGroups[i];
    if (!group.level.empty()) _settings.groups[i].volume = Factor(Get(group.level));
    if (!group.lowpass.empty()) _settings.groups[i].lowpass = Get(group.lowpass);
  }
  _settings.volume = _isMuted ? 0.0f : 1.0f;
  _mixer.Follow(_settings);
}

void Audio::DecodeLoaded() {
  // The future of std::async waits in its destructor, so only finished ones are dropped here, or
  // the frame would stall.
  std::erase_if(_decoding, [](auto& done) {
    return done.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
  });
  if (_loaded.empty()) return;
  _decoding.push_back(std::async(std::launch::async, [clips = std::exchange(_loaded, {})] {
    for (auto& clip : clips) clip->Decode();
  }));
}

}  // namespace Engine
