#pragma once
#include <optional>

#include "Engine/UI/Build.hpp"

namespace Engine {

// Shows a part of a long column, row or grid. Drags, the wheel and its thumb move it, and it coasts after a
// flick. It stops at its ends and runs in real time. Disabled, it rests where it is.
//
//   ScrollView& list = AddScrollView(panel, {.kind = LayoutRule::Column, .spacing = 24}).Fill();
//   AddPicture(list.Content(), "panel-board").FillX().Height(136);
class ScrollView final : public Component, public Placed<ScrollView> {
 public:
  enum class Pace { AtOnce, Gliding };

  ScrollView(UIRect& content, bool horizontal) : _content(content), _horizontal(horizontal) {}

  Event<float> OnMoved;  // with the new offset
  Event<> OnBeginDrag;   // the player begins to move it, also with the wheel

  UIRect& Content() const { return *_content; }
  // An element on this object that shows the place and can be dragged. It is hidden while everything fits.
  void SetThumb(UIPicture& thumb);
  UIPicture* Thumb() const { return _thumb.Get(); }

  // Layout pixels of the content that lie before the upper or left edge.
  float Offset() const { return _offset; }
  float MostOffset() const;
  void StopMotion();

  // These lay out the content first, so it may have been filled in the same frame.
  void ScrollTo(float offset, Pace pace = Pace::AtOnce);
  // No further than it takes to show an element of the content whole, with a margin around it.
  void ScrollIntoSight(const UIRect& element, float margin = 24, Pace pace = Pace::AtOnce);
  // Where an element begins and ends, in the measure of Offset. For ScrollTo.
  std::pair<float, float> SpanOf(const UIRect& element);
  // Whether any part of it is in sight.
  bool Shows(const UIRect& element) const;

 protected:
  void Enabled() override;
  void Disabled() override;
  void LateFrame() override;

 private:
  float Along(Vec2 size) const { return _horizontal ? size.x : size.y; }
  float Onwards(Vec2 way) const { return _horizontal ? way.x : -way.y; }
  float Room() const { return Along(Object().Get<UIRect>().Size()); }
  float ThumbLength() const;
  void BeginDrag();
  void TurnWheel(Vec2 notches);
  void SetOffset(float offset);
  void PlaceThumb();

  Ref<UIRect> _content;
  Ref<UIPicture> _thumb;
  Connections _connections;
  const bool _horizontal;
  float _offset = 0, _lastOffset = 0;  // now, and in the last frame
  float _dragStart = 0;                // the offset when the drag began
  float _speed = 0;                    // layout pixels a second
  std::optional<float> _goal;          // of a glide
  bool _isDragged = false;
};

// A row scrolls sideways, a column or grid up and down. It fills its parent until it is told otherwise.
ScrollView& AddScrollView(UIParent parent, const LayoutRule& rule);

}  // namespace Engine
