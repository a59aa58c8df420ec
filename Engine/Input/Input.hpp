#pragma once
#include <set>

#include "Engine/Core/Math.hpp"

namespace Engine {

enum class Key { Back, Enter, FullScreen, Other };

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

  bool WentDown(Key key) const { return _keysDown.contains(key); }
  bool WentUp(Key key) const { return _keysUp.contains(key); }

  // ---- feeding. Finger 0 is the mouse; while one is down, the others are ignored.
  void PointerDown(Vec2 place, long finger = 0);
  void PointerMoved(Vec2 place, long finger = 0);
  void PointerUp(Vec2 place, long finger = 0);
  void KeyDown(Key key) { _next.keysDown.insert(key); }
  void KeyUp(Key key) { _next.keysUp.insert(key); }
  // Ends everything that is held.
  void ReleaseAll();

  // Makes what was fed since the last call the state of the frame that begins.
  void BeginFrame();

 private:
  struct Fed {
    Vec2 place;
    bool down = false, up = false, takenAway = false;
    std::set<Key> keysDown, keysUp;
  };
  Fed _next;
  long _finger = -1;  // that is down
  Vec2 _place;
  bool _wentDown = false, _held = false, _wentUp = false, _takenAway = false;
  std::set<Key> _keysDown, _keysUp;
};

}  // namespace Engine
