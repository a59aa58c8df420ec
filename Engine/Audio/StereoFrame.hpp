#pragma once

namespace Engine {

// One moment of sound, each side from -1 to 1.
struct StereoFrame {
  float left = 0, right = 0;

  StereoFrame operator+(StereoFrame o) const { return {left + o.left, right + o.right}; }
  StereoFrame operator-(StereoFrame o) const { return {left - o.left, right - o.right}; }
  StereoFrame operator*(float factor) const { return {left * factor, right * factor}; }
  void operator+=(StereoFrame o) { *this = *this + o; }
};

}  // namespace Engine
