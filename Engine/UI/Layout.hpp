#pragma once
#include <vector>

#include "Engine/UI/UIRect.hpp"

namespace Engine {

// A row goes from left to right, a column from top to bottom, a grid row by row.
struct LayoutRule {
  enum Kind { Row, Column, Grid };

  Kind kind = Row;
  float spacing = 0;
  Edges padding;
  Vec2 align{0.5f, 0.5f};  // where the content stands in a larger rectangle: (0, 1) is the upper left

  // ---- grids only. A last row that isn't full is aligned by its own length.
  Vec2 cell{100, 100};
  int columns = 0;  // 0: as many as there is room for
};

// Places the active children of its object by a rule.
class Layout final : public Component {
 public:
  explicit Layout(const LayoutRule& rule = {}) : _rule(rule) {}

  const LayoutRule& Rule() const { return _rule; }
  void SetRule(const LayoutRule& rule);

  // What the children want, with all spaces.
  float ContentLength(bool horizontal) const;

  // ---- called by rectangles and canvases
  void Arrange(bool horizontal);
  // Notices children that came, went or changed their order.
  void ReadChildren();
  // To be laid out again before the frame is drawn.
  static void Mark(UIRect& rect);
  static void DoMarked();

 protected:
  void Enabled() override;

 private:
  struct Line;
  std::vector<UIRect*> Children() const;
  int Columns(int children) const;
  void ArrangeLine(const Line& line, bool horizontal);
  void ArrangeGrid(const Line& line, bool horizontal);

  LayoutRule _rule;
  size_t _known = 0;  // a mark of the children that were there last time
};

}  // namespace Engine
