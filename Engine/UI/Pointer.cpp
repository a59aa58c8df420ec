#include "Engine/UI/Pointer.hpp"

#include "Engine/Core/Console.hpp"
#include "Engine/Input/Input.hpp"
#include "Engine/UI/Canvas.hpp"
#include "Engine/UI/Graphic.hpp"
#include "Engine/UI/Touchable.hpp"
#include "Engine/UI/UIGroup.hpp"
#include "Engine/World/World.hpp"

namespace Engine {
namespace {

using Hears = bool (Touchable::*)() const;
using Heard = Event<const PointerEvent&> Touchable::*;

// A second press so soon and so near is the second half of a double click.
constexpr double DoubleClickSeconds = 0.5;
constexpr float DoubleClickReach = 30;  // layout pixels

// The one hand. Whatever it touched may be gone by the next frame.
struct {
  Ref<Touchable> hovered, pressed;
  Ref<Touchable> draggable, dragged;
  Ref<Graphic> held;
  Vec2 start, last;
  // The last press on something that hears clicks: where and when, and what that lies in.
  struct {
    Vec2 place;
    double time = 0;
    Ref<SceneObject> parent;
    Ref<Scene> scene;
  } clicked;
} hand;

// The nearest object from the graphic upwards that listens.
Touchable* Listener(const Graphic* graphic, Hears hears) {
  for (const SceneObject* object = graphic ? &graphic->Object() : nullptr; object; object = object->Parent())
    if (Touchable* touchable = object->Find<Touchable>(); touchable && touchable->IsEnabled())
      if ((touchable->*hears)()) return touchable;
  return nullptr;
}

// From the nearest listener upwards, the first that wants a drag in this direction.
Touchable* DraggedAlong(Touchable& nearest, Vec2 way) {
  Axis across = std::abs(way.x) > std::abs(way.y) ? Axis::Vertical : Axis::Horizontal;
  for (const SceneObject* object = &nearest.Object(); object; object = object->Parent())
    if (Touchable* touchable = object->Find<Touchable>(); touchable && touchable->IsEnabled())
      if (touchable->HearsDrags() && touchable->DragAxis != across) return touchable;
  return &nearest;
}

void Raise(const Ref<Touchable>& listener, Heard what, const PointerEvent& event) {
  if (!listener) return;
  try {
    ((*listener).*what)(event);
  } catch (...) {
    Console::Exception("Touching '" + listener->Object().Name + "'", std::current_exception());
  }
}

void Tell(const Ref<Touchable>& listener, Heard what, Vec2 place, bool takenAway = false) {
  float scale = ScreenFit::Current().Scale();
  Raise(listener, what, {place, (place - hand.last) / scale, (place - hand.start) / scale, takenAway});
}

void Hover(const Graphic* graphic, Vec2 place) {
  Ref<Touchable> now = Listener(graphic, &Touchable::HearsHovers);
  if (now == hand.hovered) return;
  Tell(std::exchange(hand.hovered, now), &Touchable::OnLeave, place);
  Tell(now, &Touchable::OnEnter, place);
}

// Whether a press is the second half of a double click that closed a window with its first. A button that
// hides only itself makes room for the next one.
bool IsMeantForAClosedWindow(Vec2 place) {
  const auto& [before, time, parent, scene] = hand.clicked;
  const bool isSecondHalf = scene && World::Current().Clock().UnscaledTime() - time < DoubleClickSeconds &&
                            Distance(place, before) <= DoubleClickReach * ScreenFit::Current().Scale();
  return isSecondHalf && !(parent && UIGroup::Over(*parent).blocksHits);
}

// What hears presses but no clicks, such as the road, hears each of them.
Touchable* HearerOfPress(const Graphic* graphic, Vec2 place) {
  Touchable* touchable = Listener(graphic, &Touchable::HearsPresses);
  if (!touchable || !touchable->OnClick.HasListeners()) return touchable;
  if (IsMeantForAClosedWindow(place)) return nullptr;
  const SceneObject& object = touchable->Object();
  hand.clicked = {place, World::Current().Clock().UnscaledTime(), object.Parent(), object.GetScene()};
  return touchable;
}

void Press(Graphic* graphic, Vec2 place) {
  hand.held = graphic;
  hand.start = hand.last = place;
  hand.pressed = HearerOfPress(graphic, place);
  hand.draggable = Listener(graphic, &Touchable::HearsDrags);
  hand.dragged = nullptr;
  Tell(hand.pressed, &Touchable::OnDown, place);
}

void Move(Vec2 place) {
  if (hand.draggable && Distance(place, hand.start) >= Pointer::DragStart * ScreenFit::Current().Scale()) {
    hand.dragged = DraggedAlong(*std::exchange(hand.draggable, nullptr), place - hand.start);
    Tell(std::exchange(hand.pressed, nullptr), &Touchable::OnUp, place);
    Tell(hand.dragged, &Touchable::OnBeginDrag, place);
  }
  if (hand.dragged && place != hand.last) Tell(hand.dragged, &Touchable::OnDrag, place);
}

void Release(const Graphic* graphic, Vec2 place, bool takenAway) {
  Ref<Touchable> pressed = std::exchange(hand.pressed, nullptr);
  hand.draggable = nullptr;
  hand.held = nullptr;
  Tell(std::exchange(hand.dragged, nullptr), &Touchable::OnEndDrag, place, takenAway);
  Tell(pressed, &Touchable::OnUp, place, takenAway);
  if (pressed && !takenAway && Listener(graphic, &Touchable::HearsPresses) == pressed.Get())
    Tell(pressed, &Touchable::OnClick, place);
}

// What became inactive under the hand doesn't stay pressed.
void LetGoOfInactive(Vec2 place) {
  if (hand.pressed && !hand.pressed->IsActive())
    Tell(std::exchange(hand.pressed, nullptr), &Touchable::OnUp, place, true);
  if (hand.dragged && !hand.dragged->IsActive())
    Tell(std::exchange(hand.dragged, nullptr), &Touchable::OnEndDrag, place, true);
}

}  // namespace

void Pointer::Dispatch(const Input& input) {
  Vec2 place = input.Place();
  Ref<Graphic> under = Canvas::Find(place);
  Hover(under.Get(), place);
  LetGoOfInactive(place);
  if (input.WentDown())
    Press(under.Get(), place);
  else if (input.IsHeld() || input.WentUp())
    Move(place);
  if (input.WentUp()) Release(under.Get(), place, input.WasTakenAway());
  if (input.Wheel() != Vec2{})
    Raise(Listener(under.Get(), &Touchable::HearsWheel), &Touchable::OnWheel, {place, input.Wheel(), {}});
  hand.last = place;
}

Touchable* Pointer::FindTouchable(Vec2 window) {
  return Listener(Canvas::Find(window), &Touchable::HearsPresses);
}

Touchable* Pointer::ListenerTo(const Graphic& graphic) {
  return Listener(&graphic, &Touchable::HearsPresses);
}

Graphic* Pointer::Held() { return hand.held.Get(); }

Touchable* Pointer::Hovered() { return hand.hovered.Get(); }

}  // namespace Engine
