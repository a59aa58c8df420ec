#pragma once
#include <functional>
#include <optional>

#include "Scripts/Modules/ViewSystem/Kit/Buttons.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Controls.hpp"

namespace Game::inline DebugTools {

// A button of the developers' tools. Its label keeps its small letters, since many are names from the code.
class ToolButton final : public BaseButton {
 public:
  Ref<UIText> Label;

  void SetText(std::string_view text) { Label->SetText(text); }
  void SetAvailable(bool available);
  // For tiles.
  bool IsOn() const { return _isOn; }
  void SetOn(bool on);

 private:
  bool _isOn = false;
};

inline constexpr float ToolHeight = 96, ToolSpacing = 12;  // layout pixels
inline const TextRole ToolText = Style::Label.Sized(32);

// These fill their row, and share it with the others that do.
ToolButton& AddToolButton(UIParent parent, std::string_view label, std::function<void()> onClick,
                          ButtonKind kind = ButtonKind::Neutral);
ToolButton& AddToolTile(UIParent parent, std::string_view label, std::function<void()> onClick);
UIRect& AddToolRow(UIParent column, float height = ToolHeight);
// A line or paragraph that is as wide as its column. Tags in it are shown as they stand.
UIText& AddToolNote(UIParent column, std::string_view text, const Color& color = Paint::Quiet);

// Repeats while it is held, in real time.
class DebugPressableComponent final : public Component {
 public:
  explicit DebugPressableComponent(bool enabledHolding, SceneObject* target = nullptr)
      : _enabledHolding(enabledHolding), _targetTransform(target) {}

  Event<> OnHold;  // at the press, half a second later, and then ten times a second
  void ResetHolding() { _holding.End(); }

 protected:
  void Created() override;
  void Disabled() override { ResetHolding(); }

 private:
  Task<> Hold();
  void ScaleTo(float scale);

  const bool _enabledHolding;
  Ref<SceneObject> _targetTransform;  // gives way under the finger
  Task<> _holding;
};

// A column that is folded away under a tile.
class DebugDropdownElement final : public Component {
 public:
  static DebugDropdownElement& Add(UIParent column, std::string_view title);
  UIRect& Content() const { return *_hiddebleObject; }
  void OnToggleClick(bool open);

 private:
  Ref<ToolButton> _openToggle;
  Ref<UIRect> _hiddebleObject;
};

// A field with a button that sends what it holds, unless it is empty.
class DebugInputButton final : public Component {
 public:
  static DebugInputButton& Add(UIParent column, std::string_view placeholder, std::string_view label);
  Event<const std::string&> OnClick;
};

// On the object of a slider with a handle.
class SliderController final : public Component {
 public:
  Event<float> DragMoved, DragEnded;
  Engine::Slider& Slider() const { return Object().Get<Engine::Slider>(); }

 protected:
  void Created() override;
};

// On the object of a text.
class SliderTextNumSetter final : public Component {
 public:
  void SetNum(float num);
};

// A handle that unlocks the dragging of its panel after a long press, or locks it again.
class DragUnlock final : public Component {
 public:
  Event<bool> OnDragUnlock;
  void Lock() { OnDragUnlock(_isDragUnlock = false); }

 protected:
  void Created() override;
  void EveryFrame() override;

 private:
  std::optional<float> _totalDownTime;  // seconds of game time, while it is pressed
  bool _isDragUnlock = false;
};

// Lifts its panel into another layer while it is unlocked, where it can be dragged up and down.
class DragBehaviour final : public Component {
 public:
  DragBehaviour(DragUnlock& handle, SceneObject& layer);

 private:
  void Move(bool unlocked);

  Ref<SceneObject> _layer, _cacheParent;
  size_t _cachePositionIndex = 0;
  Connection _unlocks, _drags;
};

struct SizeUtilities {
  // "1.50 KB". The decimals only decide when the next unit begins; two are printed.
  static std::string SizeSuffix(int64_t value, int decimalPlaces);
};

}  // namespace Game::inline DebugTools
