#pragma once
#include <memory>

#include "Engine/Audio/AudioClip.hpp"
#include "Engine/Audio/AudioGroups.hpp"

namespace Engine {

class Audio;

// Plays one clip at a time, as often as wanted. It keeps time by the game's frames, whether or not there is a
// sound device.
//
//   Voice _engine{*_audio};
//   _engine.Clip = clip;
//   _engine.Loop = true;
//   _engine.Play();
class Voice {
 public:
  explicit Voice(Audio& audio) : _audio(audio) {}
  ~Voice() { Stop(); }
  Voice(const Voice&) = delete;

  std::shared_ptr<const AudioClip> Clip;  // taken by the next Play

  // May change at any time, also every frame.
  const AudioGroup* Group = nullptr;  // none: straight to the output
  float Volume = 1;
  float Pitch = 1;  // as speed: 2 is an octave higher and half as long
  bool Loop = false;

  // Begins from the start, so many seconds later. Without a clip nothing happens.
  void Play(float delay = 0);
  void Stop();
  void Pause() { _isPaused = true; }
  void Resume() { _isPaused = false; }

  // From Play until the clip has ended, also while it waits or is paused.
  bool IsPlaying() const { return _isPlaying; }
  bool IsPaused() const { return _isPaused; }
  bool IsWaiting() const { return _isPlaying && _delay > 0; }  // for its delay
  double Place() const { return _place; }                      // seconds from the start of the clip

 private:
  friend class Audio;
  float Speed() const;
  void Advance(float seconds);

  Audio& _audio;
  std::shared_ptr<const AudioClip> _clip;
  std::shared_ptr<ClipReader> _reader;  // while it can be heard
  double _delay = 0;                    // seconds until it begins
  double _place = 0;                    // seconds from the start of the clip
  bool _isPlaying = false;
  bool _isPaused = false;
  bool _isNew = false;  // its first frame has not passed yet
};

}  // namespace Engine
