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

void Input::KeyDown(Key key) {
  _next.keysDown.insert(key);
  _next.keysHeld.insert(key);
  KeyRepeated(key);
}

void Input::KeyRepeated(Key key) {
  _next.strokes.push_back({.key = key,
                           .shift = _next.keysHeld.contains(Key::Shift),
                           .control = _next.keysHeld.contains(Key::Control)});
}

void Input::KeyUp(Key key) {
  _next.keysUp.insert(key);
  _next.keysHeld.erase(key);
}

std::vector<KeyStroke> Input::TakeKeyboard() {
  _keysDown.clear();
  _keysHeld.clear();
  return std::exchange(_strokes, {});
}

void Input::ReleaseAll() {
  _next.keysUp.merge(std::exchange(_next.keysHeld, {}));
  if (_finger < 0) return;
  _finger = -1;
  _next.up = _next.takenAway = true;
}

// A frame sees the hand go down or up, never both: what else was fed waits for the next one.
void Input::BeginFrame() {
  _place = _next.place;
  _keysDown = std::exchange(_next.keysDown, {});
  _keysUp = std::exchange(_next.keysUp, {});
  _keysHeld = _next.keysHeld;
  _strokes = std::exchange(_next.strokes, {});
  _wheel = std::exchange(_next.wheel, {});

  _wentDown = !_held && _next.down;
  _wentUp = _held && _next.up;
  _takenAway = _wentUp && _next.takenAway;
  if (!_wentDown && !_wentUp) return;
  _held = _wentDown;
  if (_wentDown) _next.down = false;
  // A release is still to be seen when a press is, and the hand is up by now.
  _next.up = (_held || _next.down) && _finger < 0;
  _next.takenAway = _next.takenAway && _next.up;
}

}  // namespace Engine
