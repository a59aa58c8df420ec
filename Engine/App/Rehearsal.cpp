/*
 * Plays the taps and names the pictures that the command line asked for, each when its time has
 * come. The constructor sorts both lists by time; Tap and TakePictures then remove what is due
 * from the front.
 */
#include "Engine/App/Rehearsal.hpp"

#include <algorithm>

#include "Engine/Graphics/ScreenFit.hpp"
#include "Engine/Input/Input.hpp"

namespace Engine {
namespace {

constexpr double TapSeconds = 0.05;
// Sixty frames of 1/60 second may add up to slightly less than 1, and an entry for second 1 should
// not slip to the next frame.
constexpr double Rounding = 1e-4;  // seconds that a sum of frames may be off

// Takes what is due from the front of a list in the order of its times.
template <class T>
std::vector<T> TakeDue(std::vector<T>& list, double time) {
  auto end =
      std::find_if(list.begin(), list.end(), [&](const T& entry) { return entry.at > time + Rounding; });
  std::vector<T> due(list.begin(), end);
  list.erase(list.begin(), end);
  return due;
}

}  // namespace

Rehearsal::Rehearsal(const Options& options)
    : _pictures(options.pictures), _endsAfterPictures(!options.pictures.empty() && !options.stay) {
  for (const Options::Tap& tap : options.taps) {
    _touches.push_back({tap.place, tap.at, true});
    _touches.push_back({tap.place, tap.at + TapSeconds, false});
  }
  // TakeDue stops at the first entry that isn't due, so the order matters. Stable sorting keeps
  // entries of equal time as they were given.
  std::ranges::stable_sort(_touches, {}, &Touch::at);
  std::ranges::stable_sort(_pictures, {}, &Options::Picture::at);
}

void Rehearsal::Tap(double time, Input& input) {
  const ScreenFit& fit = ScreenFit::Current();
  for (const Touch& touch : TakeDue(_touches, time)) {
    // Turns the height over: 400 from the top of a canvas 2400 high becomes 2000.
    Vec2 place = fit.ToWindow({touch.place.x, fit.CanvasSize().y - touch.place.y});
    if (touch.down)
      input.PointerDown(place);
    else
      input.PointerUp(place);
  }
}

std::vector<std::string> Rehearsal::TakePictures(double time) {
  std::vector<std::string> files;
  for (const Options::Picture& picture : TakeDue(_pictures, time)) files.push_back(picture.file);
  return files;
}

}  // namespace Engine
