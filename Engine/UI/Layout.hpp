#pragma once
#include "Engine/UI/UIRect.hpp"

namespace Engine {

// A row goes from left to right, a column from top to bottom, a grid row by row.
struct LayoutRule {
  enum Kind { Row, Column, Grid };

  Kind kind = Row;
  float spacing = 0;
  Edges padding;
  Vec2 align{0.5f, 0.5f};  // where the content stands in a larger rectangle: (0, 1) is the upper left
  bool stretch = false;    // children are as high as the row, or as wide as the column

  // ---- grids only. A last row that isn't full is aligned by its own length.
  Vec2 cell{100, 100};
  int columns = 0;  // 0: as many as there is room for
};

// Places the active children of its object by a rule. Their sizes are their own, see LayoutWish.
class Layout final : public Component {
 public:
  explicit Layout(const LayoutRule& rule = {}) : _rule(rule) {}

  const LayoutRule& Rule() const { return _rule; }
  void SetRule(const LayoutRule& rule);

  // The size that the children want with all spaces. With a width, the height that goes with it.
  Vec2 ContentSize(float width = 0) const;

 private:
  LayoutRule _rule;
};

}  // namespace Engine
