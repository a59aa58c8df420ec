/*
 * Keeps one number, the offset, between 0 and what the content is longer than its room, and shifts
 * the content by it. Drags on the list or its thumb set the offset directly, while the wheel and a
 * gliding ScrollTo only set a goal that LateFrame approaches frame by frame. After a drag
 * LateFrame lets the content coast at the speed it measured while the hand moved it. The offset
 * changes in SetOffset alone, which moves the content and raises OnMoved.
 */
#include "Engine/UI/ScrollView.hpp"

#include "Engine/World/World.hpp"

namespace Engine {
namespace {

// Lengths are layout pixels.
constexpr float WheelNotch = 200;
// At 60 frames a second a glide covers 18 / 60 = 0.3 of the remaining way in a frame.
constexpr float GlideRate = 18;        // of the way that is left, a second
constexpr float SpeedKept = 0.08f;     // after a second of coasting
constexpr float SlowestCoasting = 20;  // a second
constexpr float ShortestThumb = 96, ThumbMargin = 12;

}  // namespace

ScrollView& AddScrollView(UIParent parent, const LayoutRule& rule) {
  SceneObject& object = AddHitArea(parent).Name("scroll").Object();
  object.Add<Touchable>();
  const bool horizontal = rule.kind == LayoutRule::Row;
  UIRect& content = AddRow(AddClipArea(object)).Name("content");
  content.Object().Get<Layout>().SetRule(rule);
  horizontal ? content.FillY().Left() : content.FillX().Top();
  return object.Add<ScrollView>(content, horizontal);
}

// ---- the player's hand

void ScrollView::Enabled() {
  auto& touch = Object().Get<Touchable>();
  touch.DragAxis = _horizontal ? Axis::Horizontal : Axis::Vertical;
  _connections += touch.OnBeginDrag.Connect([this](auto&) { BeginDrag(), _isDragged = true; });
  _connections += touch.OnDrag.Connect([this](const PointerEvent& event) {
    // A drag that outlasts Disabled and Enabled still sends moves, but _dragStart no longer fits
    // them, so they are ignored until the next drag begins.
    if (_isDragged) SetOffset(_dragStart - Onwards(event.fromStart));
  });
  _connections += touch.OnEndDrag.Connect([this](const PointerEvent& event) {
    _isDragged = false;
    if (event.takenAway) StopMotion();
  });
  _connections += touch.OnWheel.Connect([this](const PointerEvent& event) { TurnWheel(event.moved); });
}

void ScrollView::Disabled() {
  _connections.Clear();
  _isDragged = false;
  StopMotion();
}

void ScrollView::BeginDrag() {
  StopMotion();
  _dragStart = _lastOffset = _offset;
  OnBeginDrag();
}

void ScrollView::TurnWheel(Vec2 notches) {
  if (_isDragged) return;
  // Read before BeginDrag clears the goal. Quick notches add up this way: two from offset 0 lead
  // to 400, not to 200 beyond wherever the glide is.
  float from = _goal.value_or(_offset);
  BeginDrag();
  _goal = std::clamp(from + ((_horizontal ? notches.x : 0) - notches.y) * WheelNotch, 0.0f, MostOffset());
}

void ScrollView::SetThumb(UIPicture& thumb) {
  _thumb = thumb;
  thumb.TakesHits = true;
  auto& touch = thumb.Object().Add<Touchable>();
  touch.OnBeginDrag.Always([this](auto&) {
    if (IsActive()) BeginDrag();
  });
  touch.OnDrag.Always([this](const PointerEvent& event) {
    // The way the thumb can travel. With a room of 600 and a content of 1800 the thumb is 576 *
    // 600 / 1800 = 192 long and has 384 to go for 1200 of offset, so a pixel of drag scrolls
    // 3.125.
    float way = Room() - 2 * ThumbMargin - ThumbLength();
    if (IsActive() && way > 0) SetOffset(_dragStart + Onwards(event.fromStart) * MostOffset() / way);
  });
  PlaceThumb();
}

// ---- where it stands

float ScrollView::MostOffset() const { return std::max(Along(_content->Size()) - Room(), 0.0f); }

void ScrollView::StopMotion() {
  _speed = 0;
  _goal.reset();
}

void ScrollView::SetOffset(float offset) {
  offset = std::clamp(offset, 0.0f, MostOffset());
  if (std::exchange(_offset, offset) == offset) return;
  _horizontal ? _content->Left(-offset) : _content->Top(-offset);
  OnMoved(offset);
}

void ScrollView::ScrollTo(float offset, Pace pace) {
  Object().Get<UIRect>().LayOutNow();
  StopMotion();
  if (pace == Pace::Gliding && IsActive())
    _goal = std::clamp(offset, 0.0f, MostOffset());
  else
    SetOffset(offset);
  PlaceThumb();
}

std::pair<float, float> ScrollView::SpanOf(const UIRect& element) {
  Object().Get<UIRect>().LayOutNow();
  // Through the local places, since a window that pops up may have no size in the world yet.
  Bounds area = element.Area(), whole = _content->Area();
  for (const SceneObject* inner = &element.Object(); inner && inner != &_content->Object();
       inner = inner->Parent())
    area = {area.min + inner->LocalPosition().XY(), area.max + inner->LocalPosition().XY()};
  if (_horizontal) return {area.min.x - whole.min.x, area.max.x - whole.min.x};
  return {whole.max.y - area.max.y, whole.max.y - area.min.y};
}

void ScrollView::ScrollIntoSight(const UIRect& element, float margin, Pace pace) {
  auto [start, end] = SpanOf(element);
  // In a room of 600 at offset 0, an element from 700 to 800 with margin 24 needs 800 + 24 - 600 =
  // 224. If the element doesn't fit, the outer min lets its beginning win over its end.
  ScrollTo(std::min(std::max(_offset, end + margin - Room()), start - margin), pace);
}

bool ScrollView::Shows(const UIRect& element) const {
  return element.Object().IsActiveInScene() &&
         element.AreaInWorld().Touches(Object().Get<UIRect>().AreaInWorld());
}

void ScrollView::LateFrame() {
  const float seconds = World::Current().Clock().UnscaledFrameSeconds();
  if (_isDragged) {
    if (seconds > 0) _speed = Lerp(_speed, (_offset - _lastOffset) / seconds, 0.4f);
  } else if (_goal) {
    float goal = std::min(*_goal, MostOffset());
    bool arrives = std::abs(goal - _offset) < 1;
    if (arrives) _goal.reset();
    SetOffset(arrives ? goal : Lerp(_offset, goal, std::min(GlideRate * seconds, 1.0f)));
  } else {
    const Graphic* held = Pointer::Held();
    // A press anywhere on the list stops the coasting, even before it becomes a drag.
    if (std::abs(_speed) < SlowestCoasting || (held && held->Object().IsBelow(Object()))) _speed = 0;
    SetOffset(_offset + _speed * seconds);  // also brings back a content that has become shorter
    // An offset that didn't change means an end was reached, so the speed is dropped there.
    _speed *= _offset == _lastOffset ? 0 : std::pow(SpeedKept, seconds);
  }
  _lastOffset = _offset;
  PlaceThumb();
}

float ScrollView::ThumbLength() const {
  float track = Room() - 2 * ThumbMargin;
  return std::min(std::max(track * Room() / (Room() + MostOffset()), ShortestThumb), track);
}

void ScrollView::PlaceThumb() {
  if (!_thumb) return;
  // Also keeps the division by MostOffset below away from zero.
  const bool scrolls = MostOffset() >= 1;
  _thumb->Object().SetActive(scrolls);
  if (!scrolls) return;
  float length = ThumbLength(),
        start = ThumbMargin + (Room() - 2 * ThumbMargin - length) * _offset / MostOffset();
  _horizontal ? _thumb->Width(length).Left(start) : _thumb->Height(length).Top(start);
}

}  // namespace Engine
