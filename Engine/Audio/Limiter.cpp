#include "Engine/Audio/Limiter.hpp"

#include <algorithm>
#include <cmath>

namespace Engine {

void Limiter::Process(std::span<StereoFrame> frames) {
  constexpr float Rise = 1.0f + 0.7f / 4410;  // a frame: 6 dB in 0.1 s
  for (StereoFrame& frame : frames) {
    float peak = std::max(std::abs(frame.left), std::abs(frame.right));
    float needed = peak > Ceiling ? Ceiling / peak : 1.0f;
    if (needed <= _factor) {
      _factor = needed;
      _hold = Delay;
    } else if (_hold > 0) {
      --_hold;
    } else {
      _factor = std::min(needed, _factor * Rise);
    }
    // The mean of the last factors glides down to the lowest exactly when its frame comes out.
    _sum += _factor - _factors[_next];
    _factors[_next] = _factor;
    std::swap(frame, _waiting[_next]);
    frame = frame * float(_sum / Delay);
    _next = (_next + 1) % Delay;
  }
}

}  // namespace Engine
