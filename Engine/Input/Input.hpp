#pragma once
#include <set>
#include <string>
#include <vector>

#include "Engine/Core/Math.hpp"

namespace Engine {

// clang-format off
enum class Key {
  Back, Enter, FullScreen, Other,
  Tab, Space, Backspace, Delete, Left, Right, Up, Down, Home, End, Shift, Control,
  A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, X, Y, Z,
};
// clang-format on

// One step of typing: a text as the system has composed it, or else a key, also one that repeats.
struct KeyStroke {
  std::string text;
  Key key = Key::Other;
  bool shift = false, control = false;
};

// What the player's hand does. Real events and those of tests take the same way through the feeding calls;
// what they tell is seen from the next frame on.
class Input {
 public:
  // One pointer: the mouse or the first finger. Places in window pixels from the lower left.
  Vec2 Place() const { return _place; }
  bool WentDown() const { return _wentDown; }
  bool IsHeld() const { return _held; }
  bool WentUp() const { return _wentUp; }
  // The press ended without the player: the window lost its focus. It clicks nothing.
  bool WasTakenAway() const { return _takenAway; }

  // Notches that the wheel has turned in this frame: up and to the right count positive.
  Vec2 Wheel() const { return _wheel; }

  bool WentDown(Key key) const { return _keysDown.contains(key); }
  bool WentUp(Key key) const { return _keysUp.contains(key); }
  bool IsHeld(Key key) const { return _keysHeld.contains(key); }
  // What was typed in this frame, in order. The keys are the caller's alone then: nobody else sees them.
  std::vector<KeyStroke> TakeKeyboard();

  // ---- feeding. Finger 0 is the mouse; while one is down, the others are ignored.
  void PointerDown(Vec2 place, long finger = 0);
  void PointerMoved(Vec2 place, long finger = 0);
  void PointerUp(Vec2 place, long finger = 0);
  void TurnWheel(Vec2 notches) { _next.wheel += notches; }
  void KeyDown(Key key);
  void KeyRepeated(Key key);
  void KeyUp(Key key);
  void Type(std::string text) { _next.strokes.push_back({std::move(text)}); }
  // Ends everything that is held.
  void ReleaseAll();

  // Makes what was fed since the last call the state of the frame that begins.
  void BeginFrame();

 private:
  struct Fed {
    Vec2 place, wheel;
    bool down = false, up = false, takenAway = false;
    std::set<Key> keysDown, keysUp, keysHeld;
    std::vector<KeyStroke> strokes;
  };
  Fed _next;
  long _finger = -1;  // that is down
  Vec2 _place, _wheel;
  bool _wentDown = false, _held = false, _wentUp = false, _takenAway = false;
  std::set<Key> _keysDown, _keysUp, _keysHeld;
  std::vector<KeyStroke> _strokes;
};

}  // namespace Engine
