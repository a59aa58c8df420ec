/*
 * Makes the buttons, rows and notes that debug pages are built from, along with the behaviours
 * behind them. Both kinds of button end in Finish, so they share size, label and click handling.
 * Touch events drive the rest: a press can repeat while it is held, and a long press on a
 * DragUnlock flips its state and signals it. DragBehaviour listens to that signal and moves its
 * panel between the page and an overlay, where it can be dragged.
 */
#include "Scripts/Modules/Debug/DebugWidgets.hpp"

#include <fmt/format.h>
#include <bit>

#include "Engine/Tween/ObjectTweens.hpp"
#include "Engine/World/World.hpp"

namespace Game::inline DebugTools {
namespace {

// Seconds.
constexpr float PressTweenTime = 0.1f, HoldDelay = 0.5f, HoldRepeat = 0.1f, UnlockPress = 1;
constexpr float PressedScale = 0.9f;

// The plate carries the component and the click, while the label goes into content, which may be
// inset from the plate. An empty onClick is left unconnected, so a button can exist for other
// gestures.
ToolButton& Finish(Button& plate, UIParent content, const TextStyle& style, std::string_view label,
                   std::function<void()> onClick) {
  auto& button = plate.FillX().Height(ToolHeight).Object().Add<ToolButton>();
  button.Label = AddText(content, style, label).Fill();
  if (onClick) button.OnClicked.Always(std::move(onClick));
  return button;
}

}  // namespace

// Only the label's alpha changes, so its colour survives being switched off and on again.
void ToolButton::SetAvailable(bool available) {
  Object().Get<Engine::Button>().SetInteractable(available);
  Label->Tint.a = available ? 1 : 0.45f;
}

// Changes the state and the look without running any click action. The new style is made from the
// label's present one, so size and alignment are kept and only the paint differs.
void ToolButton::SetOn(bool on) {
  _isOn = on;
  Object().Get<UIPicture>().Show(on ? "panel-tile-selected" : "panel-tile");
  Label->SetStyle(TextRole{Label->Style()}.In(on ? Paint::White : Paint::Quiet));
}

ToolButton& AddToolButton(UIParent parent, std::string_view label, std::function<void()> onClick,
                          ButtonKind kind) {
  // Indexed by the value of ButtonKind, so the pictures must follow the order of that enum.
  constexpr const char* Pictures[] = {"button-primary", "button-confirm", "button-danger", "button-neutral"};
  Button& plate = Engine::AddButton(parent, Pictures[int(kind)]);
  plate.Object().Add<UIGroup>();
  plate.Content().Get<UIRect>().FillX(16, 16).FillY(14, 2);
  const TextRole style = Style::Amount.Sized(34);
  return Finish(plate, plate.Content(),
                kind == ButtonKind::Primary ? style.In(Paint::Ink) : style.In(Paint::White).Outlined(4, 2),
                label, std::move(onClick));
}

ToolButton& AddToolTile(UIParent parent, std::string_view label, std::function<void()> onClick) {
  Button& plate = AsPlate(AddPicture(parent, "panel-tile"));
  return Finish(plate, AddBox(plate, "content").FillX(12, 12), ToolText.In(Paint::Quiet), label,
                std::move(onClick));
}

UIRect& AddToolRow(UIParent column, float height) {
  return AddRow(column, {.spacing = ToolSpacing}).FillX().Height(height);
}

UIText& AddToolNote(UIParent column, std::string_view text, const Color& color) {
  TextStyle style = Style::Running.Sized(30).Left().In(color);
  // Notes show texts such as exception messages and buff ids, which must appear as they are and
  // not be read as markup.
  style.tags = false;
  return AddText(column, style, text).FillX();
}

// ---- press and hold

void DebugPressableComponent::Created() {
  // Uses the Touchable already on the object if there is one, so that other listeners and this one
  // share the same events.
  Touchable* touch = Object().Find<Touchable>();
  if (!touch) touch = &Object().Add<Touchable>();
  touch->OnDown.Always([this](auto&) {
    ScaleTo(PressedScale);
    // Any earlier repeat is stopped before a new one starts, so two never run side by side.
    ResetHolding();
    if (_enabledHolding) Run(_holding = Hold(), "Holding a debug button");
  });
  touch->OnUp.Always([this](auto&) { ResetHolding(), ScaleTo(1); });
  touch->OnLeave.Always([this](auto&) { ResetHolding(); });
}

// OnHold fires at once, then after 0.5 s, then every 0.1 s: at about 0, 0.5, 0.6 and 0.7 s. The
// loop has no exit of its own and lasts until the task is stopped through ResetHolding. Real
// seconds keep it going while the game is paused.
Task<> DebugPressableComponent::Hold() {
  for (float wait = HoldDelay;; wait = HoldRepeat) {
    OnHold();
    co_await RealSeconds(wait);
  }
}

void DebugPressableComponent::ScaleTo(float scale) {
  if (!_targetTransform) return;
  // A quick tap starts the way back before the way down is over, so the old tween has to go first
  // or both would set the scale.
  KillTweens(*_targetTransform);
  TweenScale(*_targetTransform, scale, PressTweenTime).Unscaled();
}

// ---- small compositions

DebugDropdownElement& DebugDropdownElement::Add(UIParent column, std::string_view title) {
  const LayoutRule rule{.spacing = ToolSpacing};
  auto& element = AddColumn(column, rule).FillX().Object().Add<DebugDropdownElement>();
  element._openToggle =
      AddToolTile(element, title, [&element] { element.OnToggleClick(!element._openToggle->IsOn()); });
  // Starts hidden, matching a tile that hasn't been switched on. OnToggleClick changes both
  // together.
  element._hiddebleObject = AddColumn(element, rule).FillX().Inactive();
  return element;
}

void DebugDropdownElement::OnToggleClick(bool open) {
  _hiddebleObject->Object().SetActive(open);
  _openToggle->SetOn(open);
}

DebugInputButton& DebugInputButton::Add(UIParent column, std::string_view placeholder,
                                        std::string_view label) {
  auto& input = AddToolRow(column).Object().Add<DebugInputButton>();
  TextField& field = AddTextField(input, placeholder, 34).Fill();
  // Both widgets are children of the same row, so the references last as long as the button that
  // uses them.
  AddToolButton(input, label, [&input, &field] {
    if (!field.Text().empty()) input.OnClick(field.Text());
  });
  return input;
}

// DragMoved follows each change of the value, while DragEnded comes once, after a drag or a plain
// click on the slider. The object needs a Touchable already.
void SliderController::Created() {
  Slider().OnChanged.Always([this](float value) { DragMoved(value); });
  auto& touch = Object().Get<Touchable>();
  touch.OnEndDrag.Always([this](auto&) { DragEnded(Slider().Value()); });
  touch.OnClick.Always([this](auto&) { DragEnded(Slider().Value()); });
}

void SliderTextNumSetter::SetNum(float num) {
  if (auto* text = Object().Find<UIText>()) text->SetText(fmt::format("{:.2f}", num));
}

// ---- panels that can be moved

void DragUnlock::Created() {
  // The optional doubles as the switch: a value means the handle is being pressed, and no value
  // means EveryFrame has nothing to count.
  auto& touch = Object().Get<Touchable>();
  touch.OnDown.Always([this](auto&) { _totalDownTime = 0; });
  touch.OnUp.Always([this](auto&) { _totalDownTime.reset(); });
}

void DragUnlock::EveryFrame() {
  if (!_totalDownTime || (*_totalDownTime += World::Current().Clock().FrameSeconds()) < UnlockPress) return;
  // Clearing the timer makes one press count once: holding on for three seconds still flips the
  // state a single time.
  _totalDownTime.reset();
  OnDragUnlock(_isDragUnlock = !_isDragUnlock);
}

DragBehaviour::DragBehaviour(DragUnlock& handle, SceneObject& layer)
    : _layer(layer), _unlocks(handle.OnDragUnlock.Connect(this, &DragBehaviour::Move)) {}

// The home parent and position are noted at the first move, while the panel is still in the page.
// On the way back the parent is set before the index, because an index only has meaning among that
// parent's children.
void DragBehaviour::Move(bool unlocked) {
  if (!_cacheParent) _cacheParent = Object().Parent(), _cachePositionIndex = Object().SiblingIndex();
  Object().SetParent(unlocked ? _layer.Get() : _cacheParent.Get());
  if (!unlocked) {
    Object().SetSiblingIndex(_cachePositionIndex);
    return _drags.Disconnect();
  }
  _drags = Object().Get<Touchable>().OnDrag.Connect([this](const PointerEvent& event) {
    // Half the spare height is the limit each way: a 224 high panel in a 1920 high layer may go
    // from -848 to 848. Only y changes.
    const float most = (_layer->Get<UIRect>().Size().y - Object().Get<UIRect>().Size().y) / 2;
    const Vec3 place = Object().LocalPosition();
    Object().SetLocalPosition({place.x, std::clamp(place.y + event.moved.y, -most, most)});
  });
}

std::string SizeUtilities::SizeSuffix(int64_t value, int decimalPlaces) {
  constexpr const char* Suffixes[] = {"bytes", "KB", "MB", "GB", "TB", "PB", "EB", "ZB", "YB"};
  if (value < 1 || decimalPlaces < 0) return "0.0 KB";
  // Each unit is 2 to the power of 10, so the bit length picks it: 1536 has 11 bits, which gives 1
  // and "1.50 KB". The largest int64_t gives 6, so the table is never overrun.
  int magnitude = (std::bit_width(uint64_t(value)) - 1) / 10;
  const double shift = std::pow(10.0, std::min(decimalPlaces, 12));
  // A number that would round to 1000 or more moves up one unit, so 1000 bytes reads "0.98 KB".
  if (std::nearbyint(std::ldexp(double(value), -10 * magnitude) * shift) >= 1000 * shift) ++magnitude;
  return fmt::format("{:.2f} {}", std::ldexp(double(value), -10 * magnitude), Suffixes[magnitude]);
}

}  // namespace Game::inline DebugTools
