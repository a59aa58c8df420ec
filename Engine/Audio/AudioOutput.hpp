#pragma once

namespace Engine {

class Mixer;

// Where the mixed sound goes.
class AudioOutput {
 public:
  virtual ~AudioOutput() = default;
  // Called once a frame with its length. False while nothing can be heard: then nobody needs to mix.
  virtual bool Advance(Mixer& mixer, float seconds) = 0;
};

// For tests and runs without a window.
class SilentOutput final : public AudioOutput {
 public:
  bool Advance(Mixer&, float) override { return false; }
};

}  // namespace Engine
