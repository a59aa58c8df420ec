#pragma once
#include <span>

#include "Engine/Audio/StereoFrame.hpp"

namespace Engine {

// Takes away what is higher than its cut-off, 12 dB an octave. The cut-off glides to a new value.
class LowPass {
 public:
  static constexpr float Open = 22000;  // hertz

  // In short pieces, so that the glide stays smooth.
  void Process(std::span<StereoFrame> frames, float cutoff);

 private:
  float _octave = 0;  // of the present cut-off below Open
  StereoFrame _band, _low;
};

}  // namespace Engine
