#pragma once
#include "Engine/Core/Event.hpp"
#include "Engine/UI/Touchable.hpp"
#include "Engine/UI/UIPicture.hpp"

namespace Engine {

enum class ButtonState { Normal, Hovered, Pressed, Disabled };

// What a button shows in its states. A missing picture leaves the normal one.
struct ButtonLook {
  const Picture *normal = nullptr, *pressed = nullptr, *disabled = nullptr;
  float sinks = 0;       // layout pixels that the content goes down while pressed
  float hoverLight = 0;  // how much lighter it is under the mouse, 0.06 is usual
};

// An element that can be clicked. Disabled, it still takes the press, so nothing behind it gets it.
class Button final : public Component, public Placed<Button> {
 public:
  Event<> OnClick;
  Event<ButtonState> OnState;  // for looks beyond pictures

  void SetInteractable(bool interactable);
  bool WantsInteractable() const { return _interactable; }  // its own switch
  // Its own switch, and that of all groups above it.
  bool IsInteractable() const;
  ButtonState State() const { return _state; }

  // The picture that changes with the state, and the object that sinks.
  UIPicture* Target() const { return _target.Get(); }
  SceneObject* Content() const { return _content.Get(); }
  void SetLook(UIPicture& target, const ButtonLook& look, SceneObject* content = nullptr);

 protected:
  void Created() override;
  void EveryFrame() override;

 private:
  void Refresh();

  ButtonLook _look;
  Ref<UIPicture> _target;
  Ref<SceneObject> _content;
  Connections _connections;
  ButtonState _state = ButtonState::Normal;
  bool _interactable = true, _held = false, _hovered = false;
};

}  // namespace Engine
