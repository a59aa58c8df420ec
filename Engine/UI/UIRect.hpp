#pragma once
#include "Engine/Graphics/Picture.hpp"
#include "Engine/Scene/SceneObject.hpp"
#include "Engine/UI/Placed.hpp"

namespace Engine {

class Canvas;

using Edges = Picture::Edges;

// What an element asks of the row, column or grid that it stands in, beyond its size. One that fills an axis
// takes the room that the others leave.
struct LayoutWish {
  Vec2 least{-1, -1};      // it may be made so small when room is short; -1: it may not
  Vec2 preferred{-1, -1};  // in place of its own size
  bool ignored = false;    // it stands where its anchors say
};

// The rectangle of an interface element. It hangs on its parent's rectangle by anchors, given as parts of
// that from its lower left corner (0, 0) to its upper right one (1, 1). The object's place is that of the
// pivot: it may be moved, turned, scaled and tweened like any other. Lengths are layout pixels, y up.
class UIRect final : public Component, public Placed<UIRect> {
 public:
  UIRect* Parent() const;

  // ---- size and place
  Vec2 Size() const { return _size; }
  using Placed<UIRect>::Size;
  void SetSize(Vec2 size) { Size(size); }
  // In the element's own space, where the pivot is the origin.
  Bounds Area() const { return {-(_size * _pivot), _size * (Vec2{1, 1} - _pivot)}; }
  Bounds AreaInParent() const;  // of all corners, turned and scaled
  Bounds AreaInWorld() const;
  Bounds AreaInWindow() const;

  // ---- anchors. Placed has the shorter words for templates.
  Vec2 AnchorMin() const { return _anchorMin; }
  Vec2 AnchorMax() const { return _anchorMax; }
  void SetAnchors(Vec2 min, Vec2 max);
  Vec2 Pivot() const { return _pivot; }
  void SetPivot(Vec2 pivot);
  // The pivot's place, seen from the same point between the anchors.
  Vec2 AnchoredPosition() const;
  void SetAnchoredPosition(Vec2 position);
  // How much larger it is than the stretch between its anchors. Between anchors at one point: its size.
  Vec2 SizeDelta() const { return _sizeDelta; }
  void SetSizeDelta(Vec2 delta);
  // From the anchors to the lower left and the upper right corner.
  Vec2 OffsetMin() const { return AnchoredPosition() - _sizeDelta * _pivot; }
  Vec2 OffsetMax() const { return AnchoredPosition() + _sizeDelta * (Vec2{1, 1} - _pivot); }
  void SetOffsets(Vec2 min, Vec2 max);

  // What the words of Placed come to.
  void Hold(bool horizontal, float anchor, float offset);
  void Stretch(bool horizontal, float low, float high);
  void SetLength(bool horizontal, float length);

  // ---- layout
  // As large as its content from now on: its text, its picture, or the row, column or grid of its children.
  UIRect& FitContent(bool width = true, bool height = true);
  const LayoutWish& Wish() const { return _wish; }
  UIRect& SetWish(const LayoutWish& wish);
  // To be called when the content wants another size. The layout follows before the frame is drawn.
  void ContentChanged();
  // At once, for code that measures right after a change. Includes all that is below.
  void LayOutNow();

  // ---- points. Window points count in pixels from the lower left; of the world in this canvas's world.
  Canvas* GetCanvas() const;  // the nearest one
  Vec2 FromWindow(Vec2 point) const;
  Vec2 ToWindow(Vec2 own) const;
  bool Contains(Vec2 windowPoint) const { return Area().Contains(FromWindow(windowPoint)); }

 protected:
  void Created() override;

 private:
  friend class Layout;
  friend class CanvasTree;

  Bounds ParentArea() const;
  bool IsArranged() const;  // by a row, column or grid
  bool Fits(bool horizontal) const { return horizontal ? _fitWidth : _fitHeight; }
  float WantedLength(bool horizontal) const;
  float ContentLength(bool horizontal) const;
  void FollowParent();
  bool Stretches(bool horizontal) const;
  void Resize(Vec2 size) { Reshape(size, _pivot); }
  void Reshape(Vec2 size, Vec2 pivot);
  void ResizeHeld(Vec2 size);
  void Put(bool horizontal, float low, float length);
  void LayOut();

  Vec2 _anchorMin{0.5f, 0.5f}, _anchorMax{0.5f, 0.5f}, _pivot{0.5f, 0.5f};
  Vec2 _held{0.5f, 0.5f};  // the point that stays when the size changes
  Vec2 _sizeDelta, _size;
  LayoutWish _wish;
  bool _fitWidth = true, _fitHeight = true;
  bool _layoutIsOld = false;
};

}  // namespace Engine
