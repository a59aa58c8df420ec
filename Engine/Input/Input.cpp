#include "Engine/Input/Input.hpp"

#include <utility>

namespace Engine {

void Input::PointerDown(Vec2 place, long finger) {
  if (_finger >= 0) return;
  _finger = finger;
  _next.place = place;
  _next.down = true;
}

void Input::PointerMoved(Vec2 place, long finger) {
  if (_finger < 0 || _finger == finger) _next.place = place;
}

void Input::PointerUp(Vec2 place, long finger) {
  if (_finger != finger) return;
  _finger = -1;
  _next.place = place;
  _next.up = true;
}

void Input::ReleaseAll() {
  if (_finger < 0) return;
  _finger = -1;
  _next.up = _next.takenAway = true;
}

void Input::BeginFrame() {
  Vec2 place = _next.place;
  // A tap within one frame is seen as down first and as up in the next.
  bool tap = _next.down && _next.up && !_held;
  _place = place;
  _wentDown = _next.down && !_held;
  _wentUp = _next.up && !tap;
  _takenAway = _wentUp && _next.takenAway;
  _held = (_held || _wentDown) && !_wentUp;
  _keysDown = std::exchange(_next.keysDown, {});
  _keysUp = std::exchange(_next.keysUp, {});
  _next.down = _next.takenAway = false;
  _next.up = tap;
}

}  // namespace Engine
