#pragma once
#include "Engine/Core/Math.hpp"

namespace Engine {

class Graphic;
class Input;
class Touchable;

// Brings what the player's hand does to the elements of the interface.
class Pointer {
 public:
  static constexpr float DragStart = 10;  // layout pixels

  // Once a frame, right after Input::BeginFrame.
  static void Dispatch(const Input& input);

  // What hears a press at this place of the window, or on this graphic. Nothing if nothing does.
  static Touchable* FindTouchable(Vec2 window);
  static Touchable* ListenerTo(const Graphic& graphic);
  // What is under the pointer or holds it. The window shows a hand there.
  static Touchable* Hovered();
  // What the press that still lasts came down on.
  static Graphic* Held();
};

}  // namespace Engine
