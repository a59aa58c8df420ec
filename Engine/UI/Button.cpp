/*
 * Turns touches into clicks and a look. The touch handlers only record whether the button is held
 * and hovered; Refresh derives a single state from these and the button's own switch. When that
 * state changes, it moves the content, shows the matching picture and tells OnState last.
 */
#include "Engine/UI/Button.hpp"

#include "Engine/UI/UIGroup.hpp"

namespace Engine {

void Button::Created() {
  Touchable* touch = Object().Find<Touchable>();
  if (!touch) touch = &Object().Add<Touchable>();
  _connections += touch->OnDown.Connect([this](const PointerEvent&) {
    _isPressRefused = !IsInteractable();
    Hold(true);
  });
  _connections += touch->OnUp.Connect([this](const PointerEvent&) { Hold(false); });
  _connections += touch->OnEnter.Connect([this](const PointerEvent&) { Hover(true); });
  _connections += touch->OnLeave.Connect([this](const PointerEvent&) { Hover(false); });
  _connections += touch->OnClick.Connect([this](const PointerEvent&) {
    // Asked again here, as the button or a group above may have been switched off since the press
    // began.
    if (!_isPressRefused && IsInteractable()) OnClick();
  });
}

// Ends a press that is under way, or the content would stay sunk.
void Button::Disabled() { Hold(false); }

bool Button::IsInteractable() const {
  return _interactable && IsActive() && UIGroup::Over(Object()).interactable;
}

void Button::SetInteractable(bool interactable) {
  _interactable = interactable;
  Refresh();
}

void Button::SetLook(UIPicture& target, const ButtonLook& look, SceneObject* content) {
  _target = target;
  _look = look;
  _content = content;
  target.TakesHits = true;
  // Called directly, because Refresh does nothing while the state is the same and the new picture
  // would not get its look.
  ShowState();
}

void Button::Hold(bool held) {
  _held = held && IsInteractable();
  Refresh();
}

void Button::Hover(bool hovered) {
  _hovered = hovered;
  Refresh();
}

void Button::Refresh() {
  // The order decides: the switch outweighs any touch. Held with the pointer moved off gives
  // Normal, so the content rises until the pointer returns.
  ButtonState state = !_interactable       ? ButtonState::Disabled
                      : _held && _hovered  ? ButtonState::Pressed
                      : _hovered && !_held ? ButtonState::Hovered
                                           : ButtonState::Normal;
  if (state == _state) return;
  // The difference between the two states: with sinks at 10, pressing gives 10 and moves the
  // content down, letting go gives -10 and moves it back. Moving by steps keeps whatever position
  // the content was given.
  float sinks =
      (state == ButtonState::Pressed ? _look.sinks : 0) - (_state == ButtonState::Pressed ? _look.sinks : 0);
  // Set before OnState, so a handler that asks for the state or calls back into Refresh meets the
  // new one.
  _state = state;
  if (_content && sinks != 0) _content->SetLocalPosition(_content->LocalPosition() + Vec2{0, -sinks});
  ShowState();
  OnState(state);
}

void Button::ShowState() {
  if (!_target) return;
  const Picture* picture = _state == ButtonState::Pressed    ? _look.pressed
                           : _state == ButtonState::Disabled ? _look.disabled
                                                             : nullptr;
  if (picture || _look.normal) _target->Show(picture ? picture : _look.normal);
  _target->Light = _state == ButtonState::Hovered ? _look.light : 0;
}

}  // namespace Engine
