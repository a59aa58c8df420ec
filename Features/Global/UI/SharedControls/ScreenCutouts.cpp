/*
 * Looks up the cutouts of the device, turns them into the space of an element and moves the
 * element away. Both components check in LateFrame whether the window has a new size; the one for
 * rows also watches the row's own area. Before they measure they undo their last move, so that
 * corrections don't add up.
 */
#include "Features/Global/UI/SharedControls/ScreenCutouts.hpp"

#include "Engine/Graphics/ScreenFit.hpp"

namespace Game::inline SharedControls {
namespace {

// Layout pixels.
constexpr float CutoutMargin = 16;
constexpr float RowLeftLimit = 300;  // from the parent's left edge

// Edges that merely touch don't count as an overlap.
bool OverlapsCutout(const Bounds& box, const Bounds& cutout) {
  return box.max.x > cutout.min.x && box.min.x < cutout.max.x && box.max.y > cutout.min.y &&
         box.min.y < cutout.max.y;
}

// True once for each size of the window.
bool NoticeNewScreen(Vec2& known) { return std::exchange(known, ScreenFit::Current().Window()) != known; }

}  // namespace

std::optional<Bounds> DeviceCutoutsConfig::TryGetArea(std::string_view model) const {
  auto device = std::ranges::find(Devices, model, &DeviceCutout::Model);
  return device != Devices.end() ? std::optional(device->Area) : std::nullopt;
}

std::vector<Bounds> ScreenCutouts::Get(const DeviceCutoutsConfig& config) {
  std::optional<Bounds> area = config.TryGetArea(DeviceModel);
  if (!area) return {};
  Vec2 window = ScreenFit::Current().Window();
  // A share of 0.4 to 0.6 in a window 1000 wide becomes 400 to 600.
  return {{area->min * window, area->max * window}};
}

Bounds ScreenCutouts::ToLocalRect(const UIRect& space, const Bounds& screenRect) {
  return {space.FromWindow(screenRect.min), space.FromWindow(screenRect.max)};
}

// ---- down

void CutoutShiftDown::LateFrame() {
  if (NoticeNewScreen(_screen)) Apply();
}

void CutoutShiftDown::Disabled() {
  Restore();
  // No window has this size, so the first LateFrame after enabling applies the shift again.
  _screen = {-1, -1};
}

void CutoutShiftDown::Restore() {
  // Takes back only its own shift, so a move that others made in the meantime is kept.
  if (_shift > 0) Object().SetLocalPosition(Object().LocalPosition() + Vec2{0, std::exchange(_shift, 0)});
}

void CutoutShiftDown::Apply() {
  Restore();
  auto& rect = Object().Get<UIRect>();
  const Bounds box = rect.AreaInParent();
  // The cutout that asks for the largest shift wins. With the box's top at 100 and the cutout's
  // lower edge at 80 the shift is 100 - 80 + 16 = 36, which leaves the top at 64.
  for (const Bounds& cutout : ScreenCutouts::Get(_config))
    if (Bounds local = ScreenCutouts::ToLocalRect(*rect.Parent(), cutout); OverlapsCutout(box, local))
      _shift = std::max(_shift, box.max.y - local.min.y + CutoutMargin);
  Object().SetLocalPosition(Object().LocalPosition() + Vec2{0, -_shift});
}

// ---- left

void CutoutShiftLeft::LateFrame() {
  bool isNew = NoticeNewScreen(_screen);
  if (isNew) _cutouts = ScreenCutouts::Get(_config);
  if (_cutouts.empty()) return;
  // Measured inside the box, so moving the box doesn't change it and set off another round.
  Bounds content = _row->AreaInParent();
  if (!isNew && content.min == _lastContent.min && content.max == _lastContent.max) return;
  _lastContent = content;
  Apply();
}

void CutoutShiftLeft::Disabled() {
  Restore();
  _screen = {-1, -1};
}

void CutoutShiftLeft::Restore() {
  Object().SetLocalScale(1);
  // The box returns to zero, so it can't have an offset of its own; place its parent or the row
  // instead.
  Object().Get<UIRect>().SetAnchoredPosition({});
}

// Finds the leftmost edge among the cutouts in the right half that touch the row, and fits the row
// between the left limit and that edge. Without one the box stays as Restore left it.
void CutoutShiftLeft::Apply() {
  Restore();
  auto& box = Object().Get<UIRect>();
  const Bounds content = _lastContent, screen = box.Area();
  std::optional<float> cutLeft;
  for (const Bounds& cutout : _cutouts)
    if (Bounds local = ScreenCutouts::ToLocalRect(box, cutout);
        local.min.x >= screen.Center().x && OverlapsCutout(content, local))
      cutLeft = std::min(cutLeft.value_or(local.min.x), local.min.x);
  if (!cutLeft || content.Size().x <= 0) return;

  const float right = *cutLeft - CutoutMargin, available = right - (screen.min.x + RowLeftLimit);
  if (available <= 0)
    return Log::ViewSystem::Warn("{0}: no space left of the cutout on {1}, content stays under it",
                                 Object().Name, ScreenCutouts::DeviceModel);
  // Shrinks but doesn't enlarge: a row 605 wide with 484 available gets 0.8.
  const float scale = std::min(1.0f, available / content.Size().x);
  Object().SetLocalScale(scale);
  // Scaling also moves the row's edges. With right at 284, the row's right edge at 450 and a scale
  // of 0.8, x is 284 - 360 = -76, which brings that edge to 284. The y part keeps the row's middle
  // at its height.
  box.SetAnchoredPosition({right - content.max.x * scale, content.Center().y * (1 - scale)});
}

}  // namespace Game::inline SharedControls
