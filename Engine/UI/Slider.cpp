/*
 * Turns a value into a part of the range for filling and handle, and a place under the hand back
 * into a value. Both ways end in SetValue.
 */
#include "Engine/UI/Slider.hpp"

#include "Engine/UI/Touchable.hpp"
#include "Engine/UI/UIGroup.hpp"

namespace Engine {

void Slider::SetValue(float value) {
  // The inner max keeps the bounds in order for clamp when Most is below Least.
  value = std::clamp(value, Least, std::max(Least, Most));
  bool changed = std::exchange(_value, value) != value;
  float part = Most > Least ? (value - Least) / (Most - Least) : 0;
  if (_filling) _filling->SetAmount(part);
  if (_handle) _handle->Hold(true, 0.5f, 0), _handle->SetAnchors({part, 0.5f}, {part, 0.5f});
  if (changed) OnChanged(value);
}

void Slider::SetFilling(UIPicture& filling, PictureFill way) {
  _filling = filling;
  filling.FillAs(way);
  SetValue(_value);
}

void Slider::SetHandle(UIRect& handle) {
  _handle = handle;
  auto& touch = Object().Add<Touchable>();
  for (auto* event : {&touch.OnDown, &touch.OnDrag})
    event->Always([this](const PointerEvent& event) { MoveHandleTo(event.place); });
  SetValue(_value);
}

void Slider::MoveHandleTo(Vec2 window) {
  if (!IsActive() || !UIGroup::Over(Object()).interactable) return;
  const UIRect& way = *_handle->Parent();
  float beyondLeast = Clamp01((way.FromWindow(window).x - way.Area().min.x) / way.Size().x) * (Most - Least);
  // With Least 1, Most 10 and Step 2, the middle gives 4.5, rounded to 4, so 5.
  SetValue(Least + (Step > 0 ? std::round(beyondLeast / Step) * Step : beyondLeast));
}

}  // namespace Engine
