#include "Engine/App/Pacer.hpp"

#include <algorithm>
#include <cmath>

namespace Engine {
namespace {

constexpr double FrameRate = 60;
constexpr double Jitter = 0.25;   // of a frame, so that a picture is neither left out nor shown twice for it
constexpr double Early = 0.75;    // of a refresh: nobody has waited for a picture that comes sooner
constexpr int EarlyForGood = 10;  // a driver that waits may still take the first few pictures at once

// Frames in one refresh. Screens of 59.94 or 119.88 Hz count as 60 and 120: nobody sees a game that is slower
// by a thousandth, but everybody sees a frame that is left out.
double FramesInRefresh(double refresh) {
  double frames = refresh * FrameRate;
  double whole = frames > 1 ? std::round(frames) : 1 / std::round(1 / frames);
  return std::abs(frames / whole - 1) < 0.02 ? whole : frames;
}

}  // namespace

void Pacer::Restart(double refreshRate, bool driverWaits) {
  _refresh = 1 / (refreshRate > 0 ? refreshRate : FrameRate);
  _owed = 0;
  _early = 0;
  _driverWaits = driverWaits;
}

double Pacer::Rest(double secondsSincePicture) {
  if (_driverWaits) {
    _early = secondsSincePicture > _refresh * Early ? 0 : _early + 1;
    _driverWaits = _early < EarlyForGood;
  }
  return _driverWaits ? 0 : (1 - _owed) / FrameRate - secondsSincePicture;
}

int Pacer::FramesDue(double secondsSincePicture) {
  double refreshes = secondsSincePicture / _refresh, whole = std::round(refreshes);
  if (_driverWaits && whole >= 1 && std::abs(refreshes - whole) < 0.25) {
    _refresh += (secondsSincePicture / whole - _refresh) * 0.02;
    _owed += whole * FramesInRefresh(_refresh);
  } else {
    _owed += secondsSincePicture * FrameRate;
  }
  int due = int(_owed + (_driverWaits ? 1e-4 : Jitter));
  _owed = due > MostFrames ? 0 : _owed - due;
  return std::min(due, MostFrames);
}

}  // namespace Engine
