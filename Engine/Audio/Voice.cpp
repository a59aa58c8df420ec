/*
 * Keeps a voice's time in seconds of its clip, apart from what the mixer has really played.
 */
#include "Engine/Audio/Voice.hpp"

#include <algorithm>
#include <cmath>
#include <utility>

#include "Engine/Audio/Audio.hpp"

namespace Engine {

void Voice::Play(float delay) {
  if (!Clip) return;
  Stop();
  _clip = Clip;
  _delay = delay;
  _place = 0;
  _isPaused = false;
  _isPlaying = _isNew = true;
  _audio.Add(*this);
}

void Voice::Stop() {
  if (!_isPlaying) return;
  _audio.Remove(*this);
  _isPlaying = false;
  _reader.reset();
  _clip.reset();
}

float Voice::Speed() const { return std::max(std::abs(Pitch), 0.01f); }

void Voice::Advance(float seconds) {
  // The frame in which Play was called doesn't count.
  if (std::exchange(_isNew, false) || _isPaused) return;
  _delay -= seconds;
  if (_delay > 0) return;
  // A delay below zero is time already played: 0.01 s left in a frame of 0.016 s starts the clip
  // 0.006 s in, times the speed.
  _place -= _delay * Speed();
  _delay = 0;
  if (_place < _clip->Seconds()) return;
  if (Loop)
    _place = std::fmod(_place, _clip->Seconds());
  else
    Stop();
}

}  // namespace Engine
