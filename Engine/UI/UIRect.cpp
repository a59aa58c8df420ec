/*
 * Keeps the size and place of an element in step with its parent, its anchors and its content. A
 * change of size or pivot goes through Reshape, which carries it down to the children. In the
 * other direction ContentChanged climbs to the outermost rectangle that is affected and marks it;
 * LayOut then fits and arranges it, width before height. An element arranged by its parent's
 * layout doesn't follow its anchors.
 */
#include "Engine/UI/UIRect.hpp"

#include "Engine/UI/Canvas.hpp"
#include "Engine/UI/Graphic.hpp"
#include "Engine/UI/Layout.hpp"

namespace Engine {
namespace {

float& Along(Vec2& v, bool horizontal) { return horizontal ? v.x : v.y; }
float Along(const Vec2& v, bool horizontal) { return horizontal ? v.x : v.y; }

}  // namespace

void UIRect::Created() { FollowParent(); }

UIRect* UIRect::Parent() const {
  SceneObject* above = Object().Parent();
  return above ? above->Find<UIRect>() : nullptr;
}

Bounds UIRect::ParentArea() const {
  UIRect* parent = Parent();
  return parent ? parent->Area() : Bounds{{0, 0}, {0, 0}};
}

bool UIRect::Stretches(bool horizontal) const {
  return Along(_anchorMin, horizontal) != Along(_anchorMax, horizontal);
}

bool UIRect::IsArranged() const {
  SceneObject* above = Object().Parent();
  Layout* layout = above && !_wish.ignored ? above->Find<Layout>() : nullptr;
  return layout && layout->IsEnabled();
}

// ---- size and place

Bounds UIRect::AreaInParent() const {
  Affine place = Affine::Make(Object().LocalPosition().XY(), Object().LocalAngle(), Object().LocalScale());
  if (Object().IsTurned()) place.a = -place.a, place.c = -place.c;
  return place.Around(Area());
}

Bounds UIRect::AreaInWorld() const { return Object().World().Around(Area()); }

Bounds UIRect::AreaInWindow() const {
  Bounds world = AreaInWorld();
  Canvas* canvas = GetCanvas();
  return canvas ? Bounds{canvas->WorldToWindow(world.min), canvas->WorldToWindow(world.max)} : world;
}

// The pivot stays where it is. Children follow the corners by their anchors.
void UIRect::Reshape(Vec2 size, Vec2 pivot) {
  // Also ends the descent through the children where nothing has changed.
  if (size == _size && pivot == _pivot) return;
  Bounds before = Area();
  _size = size;
  _pivot = pivot;
  Bounds after = Area();
  if (Object().Find<Layout>()) Layout::Mark(*this);
  for (size_t i = 0; i < Object().ChildCount(); ++i) {
    UIRect* child = Object().Child(i).Find<UIRect>();
    if (!child || child->IsArranged()) continue;
    Vec2 anchors = child->_anchorMin + (child->_anchorMax - child->_anchorMin) * child->_pivot;
    // Moves the child by as much as its anchor point moved. If a parent with its pivot in the
    // middle grows from 100 to 200, a child at anchor 1 goes from 50 to 100.
    Vec2 moved = after.min + after.Size() * anchors - before.min - before.Size() * anchors;
    child->Object().SetLocalPosition(child->Object().LocalPosition() + moved);
    child->FollowParent();
  }
}

// The same, but the point that holds it stays where it is.
void UIRect::ResizeHeld(Vec2 size) {
  // With pivot 0.5, held point 0 and a width that goes from 100 to 140, the pivot moves 20 to the
  // right and the left edge stays.
  Vec2 moved = (_pivot - _held) * (size - _size);
  if (moved != Vec2{}) Object().SetLocalPosition(Object().LocalPosition() + moved);
  Resize(size);
}

// Takes the length between its anchors, where they are apart.
void UIRect::FollowParent() {
  if (IsArranged()) return;
  Vec2 room = ParentArea().Size(), size = _size;
  for (bool horizontal : {true, false}) {
    // A room of 300 between anchors 0 and 1 with a size delta of -20 gives 280. With both anchors
    // at one point the size is kept.
    float stretch = Along(_anchorMax, horizontal) - Along(_anchorMin, horizontal);
    if (stretch != 0)
      Along(size, horizontal) = Along(room, horizontal) * stretch + Along(_sizeDelta, horizontal);
  }
  Resize(size);
}

// ---- anchors

Vec2 UIRect::AnchoredPosition() const {
  Bounds parent = ParentArea();
  Vec2 anchors = _anchorMin + (_anchorMax - _anchorMin) * _pivot;
  return Object().LocalPosition().XY() - parent.min - parent.Size() * anchors;
}

void UIRect::SetAnchoredPosition(Vec2 position) {
  Object().SetLocalPosition(Object().LocalPosition() + (position - AnchoredPosition()));
}

void UIRect::SetAnchors(Vec2 min, Vec2 max) {
  // Read before the anchors change, so that the same distance can be applied to the new ones.
  // SetSizeDelta at the end also turns content fitting off.
  Vec2 position = AnchoredPosition();
  _anchorMin = min;
  _anchorMax = max;
  SetAnchoredPosition(position);
  SetSizeDelta(_sizeDelta);
}

void UIRect::SetPivot(Vec2 pivot) {
  Vec2 position = AnchoredPosition();
  _held = pivot;
  Reshape(_size, pivot);
  SetAnchoredPosition(position);
}

void UIRect::SetSizeDelta(Vec2 delta) {
  _sizeDelta = delta;
  _fitWidth = _fitHeight = false;
  Resize(ParentArea().Size() * (_anchorMax - _anchorMin) + delta);
  ContentChanged();
}

void UIRect::SetOffsets(Vec2 min, Vec2 max) {
  SetSizeDelta(max - min);
  SetAnchoredPosition(min + (max - min) * _pivot);
}

void UIRect::Hold(bool horizontal, float anchor, float offset) {
  float length = Along(_size, horizontal);
  // When a stretched axis is let go, its size delta turns from a difference into the length
  // itself, so the size stays.
  if (Stretches(horizontal)) Along(_sizeDelta, horizontal) = length;
  Along(_anchorMin, horizontal) = Along(_anchorMax, horizontal) = Along(_held, horizontal) = anchor;
  Vec2 position = AnchoredPosition();
  // The offset leads to the point of the element that the anchor names, not to the pivot: offset
  // 10 at anchor 0 with length 100 and pivot 0.5 puts the pivot at 60.
  Along(position, horizontal) = offset + (Along(_pivot, horizontal) - anchor) * length;
  SetAnchoredPosition(position);
}

void UIRect::Stretch(bool horizontal, float low, float high) {
  (horizontal ? _fitWidth : _fitHeight) = false;
  Along(_anchorMin, horizontal) = 0;
  Along(_anchorMax, horizontal) = 1;
  Along(_sizeDelta, horizontal) = -low - high;
  FollowParent();
  Vec2 position = AnchoredPosition();
  // Margins 10 and 30 with pivot 0.5 give -10: in a parent of 200 the element is 160 long, from 10
  // to 170.
  Along(position, horizontal) = Lerp(low, -high, Along(_pivot, horizontal));
  SetAnchoredPosition(position);
  ContentChanged();
}

void UIRect::SetLength(bool horizontal, float length) {
  if (Stretches(horizontal)) Hold(horizontal, 0.5f, 0);
  (horizontal ? _fitWidth : _fitHeight) = false;
  Along(_sizeDelta, horizontal) = length;
  Vec2 size = _size;
  Along(size, horizontal) = length;
  ResizeHeld(size);
  ContentChanged();
}

// ---- layout

UIRect& UIRect::FitContent(bool width, bool height) {
  // The flag is set after SetLength, which clears it and also releases a stretched axis.
  if (width) SetLength(true, _size.x), _fitWidth = true;
  if (height) SetLength(false, _size.y), _fitHeight = true;
  ContentChanged();
  return *this;
}

UIRect& UIRect::SetWish(const LayoutWish& wish) {
  _wish = wish;
  ContentChanged();
  return *this;
}

void UIRect::ContentChanged() {
  // The size of an arranged element can alter its neighbours and its parent, so the climb goes on
  // until a rectangle stands free.
  UIRect* root = this;
  while (root->IsArranged()) root = root->Parent();
  if (root != this || _fitWidth || _fitHeight || Object().Find<Layout>()) Layout::Mark(*root);
}

void UIRect::LayOutNow() {
  ContentChanged();
  for (UIRect* below : Object().FindAllBelow<UIRect>(Search::WithInactive))
    if (below->_fitWidth || below->_fitHeight || below->Object().Find<Layout>()) Layout::Mark(*below);
  Layout::DoMarked();
}

void UIRect::LayOut() {
  _layoutIsOld = false;
  Layout* layout = Object().Find<Layout>();
  if (layout && !layout->IsEnabled()) return;  // everything stays as it is
  // Widths first: the height of a text depends on its width.
  for (bool horizontal : {true, false}) {
    if (Fits(horizontal) && !IsArranged()) {
      Vec2 size = _size;
      Along(size, horizontal) = Along(_sizeDelta, horizontal) = ContentLength(horizontal);
      ResizeHeld(size);
    }
    if (layout) layout->Arrange(horizontal);
  }
}

float UIRect::ContentLength(bool horizontal) const {
  float length = 0;
  if (Layout* layout = Object().Find<Layout>()) length = layout->ContentLength(horizontal);
  // The larger of the two wins. The graphic gets the width only when asked for its height, so the
  // width must be settled by then.
  if (Graphic* graphic = Object().Find<Graphic>())
    length = std::max(length, Along(graphic->ContentSize(horizontal ? 0 : _size.x), horizontal));
  return length;
}

float UIRect::WantedLength(bool horizontal) const {
  // An explicit wish comes first, then the content, then the size delta. A stretched axis counts
  // as 0, since its delta isn't a length.
  if (Along(_wish.preferred, horizontal) >= 0) return Along(_wish.preferred, horizontal);
  if (Fits(horizontal)) return ContentLength(horizontal);
  return Stretches(horizontal) ? 0 : Along(_sizeDelta, horizontal);
}

// Takes the lower or left edge in the parent's space: low 20, length 100 and pivot 0.5 place the
// pivot at 70.
void UIRect::Put(bool horizontal, float low, float length) {
  Vec2 size = _size;
  Along(size, horizontal) = length;
  Resize(size);
  Vec3 place = Object().LocalPosition();
  (horizontal ? place.x : place.y) = low + Along(_pivot, horizontal) * length;
  Object().SetLocalPosition(place);
}

// ---- points

Canvas* UIRect::GetCanvas() const { return Object().FindInParents<Canvas>(); }

Vec2 UIRect::FromWindow(Vec2 point) const {
  Canvas* canvas = GetCanvas();
  return Object().ToLocal(canvas ? canvas->WindowToWorld(point) : point);
}

Vec2 UIRect::ToWindow(Vec2 own) const {
  Canvas* canvas = GetCanvas();
  Vec2 world = Object().ToWorld(own);
  return canvas ? canvas->WorldToWindow(world) : world;
}

}  // namespace Engine
