#pragma once
#include <array>
#include <span>

#include "Engine/Audio/StereoFrame.hpp"

namespace Engine {

// Turns loud moments down before they come, so that nothing is ever cut off. What goes in comes out 128
// frames later, and untouched while it is below the ceiling.
class Limiter {
 public:
  static constexpr int Delay = 128;        // frames
  static constexpr float Ceiling = 0.89f;  // -1 dB

  void Process(std::span<StereoFrame> frames);

 private:
  std::array<StereoFrame, Delay> _waiting{};
  std::array<float, Delay> _factors = Ones();  // one for each of the last frames that came in
  double _sum = Delay;                         // of the factors
  float _factor = 1;
  int _hold = 0;  // frames until the factor may rise
  int _next = 0;

  static std::array<float, Delay> Ones() {
    std::array<float, Delay> ones;
    ones.fill(1);
    return ones;
  }
};

}  // namespace Engine
