#include "Engine/Audio/LowPass.hpp"

#include <algorithm>
#include <cmath>
#include <numbers>

#include "Engine/Audio/Mixer.hpp"

namespace Engine {

// A state variable filter solved for each frame, which stays stable however fast its cut-off moves.
void LowPass::Process(std::span<StereoFrame> frames, float cutoff) {
  constexpr float GlideSeconds = 0.01f;
  float goal = std::log2(std::clamp(cutoff, 20.0f, Open) / Open);
  _octave += (goal - _octave) * std::min(1.0f, float(frames.size()) / (GlideSeconds * Mixer::Rate));
  float tangent = std::tan(std::numbers::pi_v<float> * Open * std::exp2(_octave) / Mixer::Rate);
  float a = 1 / (1 + tangent * (tangent + std::numbers::sqrt2_v<float>));
  float b = tangent * a;
  float c = tangent * b;
  for (StereoFrame& frame : frames) {
    StereoFrame high = frame - _low;
    StereoFrame band = _band * a + high * b;
    StereoFrame low = _low + _band * b + high * c;
    _band = band * 2 - _band;
    _low = low * 2 - _low;
    frame = low;
  }
  // What is left of a sound that ended long ago would only slow the processor down.
  if (std::abs(_low.left) + std::abs(_low.right) + std::abs(_band.left) + std::abs(_band.right) < 1e-12f)
    _low = _band = {};
}

}  // namespace Engine
