#pragma once
#include "Engine/Core/Event.hpp"
#include "Engine/Core/Math.hpp"
#include "Engine/Scene/Component.hpp"

namespace Engine {

struct PointerEvent {
  Vec2 place;              // in the window, pixels from the lower left
  Vec2 moved;              // since the last event, in layout pixels
  Vec2 fromStart;          // since the press, in layout pixels
  bool takenAway = false;  // the press or drag ended without the player: the window lost its focus
};

enum class Axis { Both, Horizontal, Vertical };

// Hears the pointer on its object. A hit on a graphic goes to the nearest object from there upwards that
// listens to this kind of event, so a button and the carousel around it each get their own.
class Touchable final : public Component {
 public:
  Event<const PointerEvent&> OnDown;
  Event<const PointerEvent&> OnUp;     // follows each OnDown, wherever the pointer is by then
  Event<const PointerEvent&> OnClick;  // down and up on the same element, without a drag
  // The second half of a double click whose first half closed a window isn't heard by what hears clicks.

  // A drag begins after 10 layout pixels and ends the press.
  Event<const PointerEvent&> OnBeginDrag, OnDrag, OnEndDrag;
  // A drag that begins across this axis goes to a listener further up that wants it, if there is one.
  Axis DragAxis = Axis::Both;
  Event<const PointerEvent&> OnEnter, OnLeave;
  Event<const PointerEvent&> OnWheel;  // `moved` counts its notches

  bool HearsPresses() const { return OnDown.HasListeners() || OnUp.HasListeners() || OnClick.HasListeners(); }
  bool HearsDrags() const {
    return OnBeginDrag.HasListeners() || OnDrag.HasListeners() || OnEndDrag.HasListeners();
  }
  bool HearsWheel() const { return OnWheel.HasListeners(); }
  bool HearsHovers() const { return OnEnter.HasListeners() || OnLeave.HasListeners(); }
};

}  // namespace Engine
