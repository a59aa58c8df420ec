/*
 * Shows a row of items around a fractional place, 2.5 being halfway between items 2 and 3. Drags,
 * jumps and tweens all go through SetPlace, which has PlaceCells free the cells that went out of
 * sight, get others from CellAt and position them. JumpTo and a finished scroll end in Settle,
 * which reports the selection. SetCount has to come first, as the lengths in _starts and the
 * wrapping in ItemAt rest on it.
 */
#include "Engine/UI/Carousel.hpp"

#include "Engine/Tween/ValueTween.hpp"
#include "Engine/UI/Touchable.hpp"

namespace Engine {
namespace {

constexpr float BeyondTheEnd = 0.3f;  // items that a drag may go further than there are any

}  // namespace

void Carousel::Created() {
  if (_definition.swipe <= 0) return;
  Touchable* touch = Object().Find<Touchable>();
  if (!touch) touch = &Object().Add<Touchable>();
  _connections += touch->OnBeginDrag.Connect([this](const PointerEvent&) {
    _isDragged = Draggable && _count > 0;
    if (!_isDragged) return;
    _scroll.Kill();
    _dragStart = _place;
    _dragged = 0;
  });
  _connections += touch->OnDrag.Connect([this](const PointerEvent& event) {
    if (!_isDragged || _count == 0) return;
    // Dragging left or up leads to later items. Pixels become items by the mean length: five items
    // of 100 with spacing 20 make 600, so 60 to the left is half an item.
    _dragged = _definition.vertical ? -event.fromStart.y : event.fromStart.x;
    float place = _dragStart - _dragged * float(_count) / _starts.back();
    if (!_definition.endless) place = std::clamp(place, -BeyondTheEnd, float(_count - 1) + BeyondTheEnd);
    SetPlace(place);
  });
  _connections += touch->OnEndDrag.Connect([this](const PointerEvent&) { EndDrag(); });
}

void Carousel::EndDrag() {
  if (!std::exchange(_isDragged, false) || _count == 0) return;
  // However far the drag went, it moves one item from where it began: with a swipe of 50, -300
  // gives 1 and 30 gives 0, back to the start.
  float step = std::abs(_dragged) < _definition.swipe ? 0 : _dragged > 0 ? -1 : 1;
  int to = int(std::lround(_dragStart + step));
  ScrollTo(_definition.endless ? ItemAt(to) : std::clamp(to, 0, _count - 1), _definition.swipeSeconds);
}

// ---- where things are

void Carousel::SetCount(int count) {
  _count = count;
  // One entry more than there are items: two of 100 with spacing 20 give 0, 120, 240. The last is
  // a full round, with the gap before the first item returns.
  _starts.assign(1, 0);
  for (int item = 0; item < count; ++item)
    _starts.push_back(_starts.back() + _definition.length(item) + _definition.spacing);
  for (Cell& cell : _cells) {
    cell.used = false;
    if (cell.object) cell.object->SetActive(false);
  }
  if (!_definition.endless) _place = std::clamp(_place, 0.0f, std::max(float(count - 1), 0.0f));
  PlaceCells();
}

// The remainder keeps its sign in C++: -1 of 5 stays -1 until the count is added, which makes it
// 4. _count must not be 0.
int Carousel::ItemAt(int at) const { return ((at % _count) + _count) % _count; }

// With five items of 100 and spacing 20, -1 is item 4 one round back: -600 + 480 + 50 = -70, which
// is 120 before the middle of item 0.
float Carousel::MiddleOf(int at) const {
  int item = ItemAt(at);
  float length = _starts[size_t(item) + 1] - _starts[size_t(item)] - _definition.spacing;
  return float((at - item) / _count) * _starts.back() + _starts[size_t(item)] + length / 2;
}

void Carousel::SetPlace(float place) {
  _place = place;
  PlaceCells();
  OnMoved(place);
}

// ---- moving

void Carousel::JumpTo(int item) {
  _scroll.Kill();
  SetPlace(float(item));
  Settle();
}

Tween Carousel::ScrollTo(int item, float seconds, enum Ease ease, Way way) {
  _scroll.Kill();
  float to = float(item);
  if (_definition.endless && _count > 0) {
    // Whole rounds to add. From place 4 of 5 to item 0 it is 0.8: Shortest and Forth go on to 5,
    // while Back keeps 0 and runs through 3, 2 and 1.
    float rounds = (_place - to) / float(_count);
    to += float(_count) * (way == Way::Back    ? std::floor(rounds)
                           : way == Way::Forth ? std::ceil(rounds)
                                               : std::round(rounds));
  }
  _scroll = TweenValue(_place, to, seconds, [this, to, hasSettled = false](float place) mutable {
    SetPlace(place);
    if (place == to && !std::exchange(hasSettled, true)) Settle();
  });
  return _scroll.Ease(ease).Unscaled().Target(*this);
}

void Carousel::Settle() {
  if (_count == 0) return;
  // With 5 items, place 7 becomes 2. Cells and place shift by the same 5, so nothing moves on the
  // screen.
  int at = int(std::lround(_place)), item = ItemAt(at);
  // Back into the first round, or after many hours the places would grow coarse.
  for (Cell& cell : _cells) cell.at -= at - item;
  _place -= float(at - item);
  OnSelected(_selected = item);
}

// ---- cells

SceneObject* Carousel::CellOf(int item) const {
  const Cell* nearest = nullptr;
  for (const Cell& cell : _cells)
    if (cell.used && ItemAt(cell.at) == item &&
        (!nearest || std::abs(float(cell.at) - _place) < std::abs(float(nearest->at) - _place)))
      nearest = &cell;
  return nearest ? nearest->object.Get() : nullptr;
}

Carousel::Cell& Carousel::CellAt(int at) {
  for (Cell& cell : _cells)
    if (cell.used && cell.at == at) return cell;
  int item = ItemAt(at);
  // Cells are used again by the address of their template, so only items that get the same pointer
  // can share them.
  const Template* made = _definition.cell(item);
  auto free =
      std::find_if(_cells.begin(), _cells.end(), [&](Cell& cell) { return !cell.used && cell.made == made; });
  if (free == _cells.end())
    free = _cells.insert(free, Cell{Instantiate(*made, {.Parent = &Object()}), made, 0, false});
  free->at = at;
  free->used = true;
  free->object->SetActive(true);
  OnCell(*free->object, item);
  return *free;
}

void Carousel::EveryFrame() {
  if (Object().Get<UIRect>().Size() != _placedIn) PlaceCells();
}

void Carousel::PlaceCells() {
  UIRect& rect = Object().Get<UIRect>();
  _placedIn = rect.Size();
  float room = (_definition.vertical ? _placedIn.y : _placedIn.x) / 2;
  if (_count == 0 || _starts.back() <= 0) return;
  int before = int(std::floor(_place));
  float middle = Lerp(MiddleOf(before), MiddleOf(before + 1), _place - float(before));
  auto isSeen = [&](int at) {
    if (!_definition.endless && (at < 0 || at >= _count)) return false;
    return std::abs(MiddleOf(at) - middle) < room + _definition.length(ItemAt(at)) / 2;
  };
  // Freeing comes first, so that CellAt can hand these cells to items that have just come into
  // sight.
  for (Cell& cell : _cells)
    if (cell.used && !isSeen(cell.at)) {
      cell.used = false;
      cell.object->SetActive(false);
    }
  int first = before, last = before + 1;
  while (isSeen(first - 1)) --first;
  while (isSeen(last + 1)) ++last;
  for (int at = first; at <= last; ++at) {
    // The two that the search began with were not tested: at place -0.3 `before` is -1, which a
    // row with ends doesn't have.
    if (!isSeen(at)) continue;
    SceneObject& cell = *CellAt(at).object;
    float offset = MiddleOf(at) - middle;
    cell.SetLocalPosition(rect.Area().Center() + (_definition.vertical ? Vec2{0, -offset} : Vec2{offset, 0}));
    OnCellPlaced(cell, float(at) - _place);
  }
}

}  // namespace Engine
