#pragma once
#include "Engine/Core/Event.hpp"
#include "Engine/UI/Touchable.hpp"
#include "Engine/UI/UIPicture.hpp"

namespace Engine {

enum class ButtonState { Normal, Hovered, Pressed, Disabled };

// What a button shows in its states. A missing picture leaves the normal one.
struct ButtonLook {
  const Picture *normal = nullptr, *pressed = nullptr, *disabled = nullptr;
  float sinks = 0;      // how far its content goes down while it is pressed, in layout pixels
  float light = 0.06f;  // how much lighter it is under the mouse
};

// An element that can be clicked. Disabled, it still takes the press, so nothing behind it gets it.
class Button final : public Component, public Placed<Button> {
 public:
  Event<> OnClick;
  Event<ButtonState> OnState;  // for looks beyond pictures

  void SetInteractable(bool interactable);
  bool HasInteractable() const { return _interactable; }  // its own switch, which its look follows
  bool IsInteractable() const;                            // the same with all groups above
  ButtonState State() const { return _state; }

  // Also in the middle of a press, which goes on in the new look.
  void SetLook(UIPicture& target, const ButtonLook& look, SceneObject* content = nullptr);
  // The picture that changes with the state.
  UIPicture* Target() const { return _target.Get(); }
  // What lies on the button and sinks with it: icons and texts are added there.
  SceneObject& Content() const { return _content ? *_content : Object(); }

 protected:
  void Created() override;
  void Disabled() override;

 private:
  void Hold(bool held);
  void Hover(bool hovered);
  void Refresh();
  void ShowState();

  ButtonLook _look;
  Ref<UIPicture> _target;
  Ref<SceneObject> _content;
  Connections _connections;
  ButtonState _state = ButtonState::Normal;
  bool _interactable = true, _held = false, _hovered = false;
  bool _isPressRefused =
      false;  // it began while the button was not interactable, and is no click later either
};

}  // namespace Engine
