/*
 * Puts child rectangles in a row, a column or a grid, one axis at a time. ContentLength tells how
 * long the content wants to be; Arrange divides the actual room among the children and goes on
 * into their own layouts on the same axis. The horizontal pass has to come first, as the vertical
 * one clears the mark. Mark gathers the rectangles that are old and DoMarked lays them out
 * together, so that several changes to one cost a single pass.
 */
#include "Engine/UI/Layout.hpp"

namespace Engine {
namespace {

// Refs, as a rectangle may be destroyed before DoMarked gets to it.
std::vector<Ref<UIRect>> marked;

}  // namespace

// One axis of the room for the children.
struct Layout::Line {
  float low, length;  // without the padding
  float align;
  std::vector<UIRect*> children;
};

void Layout::SetRule(const LayoutRule& rule) {
  _rule = rule;
  if (UIRect* rect = Object().Find<UIRect>()) rect->ContentChanged();
}

// The rule stays the same, but setting it reports the content as changed.
void Layout::Enabled() { SetRule(_rule); }

std::vector<UIRect*> Layout::Children() const {
  std::vector<UIRect*> children;
  for (size_t i = 0; i < Object().ChildCount(); ++i) {
    SceneObject& child = Object().Child(i);
    UIRect* rect = child.IsActive() && !child.IsBeingDestroyed() ? child.Find<UIRect>() : nullptr;
    if (rect && !rect->Wish().ignored) children.push_back(rect);
  }
  return children;
}

void Layout::ReadChildren() {
  size_t mark = 1;
  // The order counts in the mark, so two children that swap places are noticed as well as one that
  // comes or goes.
  for (UIRect* child : Children()) mark = mark * 31 + std::hash<UIRect*>()(child);
  if (std::exchange(_known, mark) == mark) return;
  if (UIRect* rect = Object().Find<UIRect>()) rect->ContentChanged();
}

// ---- measuring

int Layout::Columns(int children) const {
  if (_rule.columns > 0) return std::min(_rule.columns, std::max(children, 1));
  // The last column has no spacing after it, hence one is added: a width of 320 with cells of 100
  // and spacing 10 gives 330 / 110 = 3, where 320 would give 2.
  float room = Object().Get<UIRect>().Size().x - _rule.padding.left - _rule.padding.right + _rule.spacing;
  return std::clamp(int(room / (_rule.cell.x + _rule.spacing)), 1, std::max(children, 1));
}

float Layout::ContentLength(bool horizontal) const {
  const Edges& padding = _rule.padding;
  float edges = horizontal ? padding.left + padding.right : padding.bottom + padding.top;
  std::vector<UIRect*> children = Children();
  if (children.empty()) return edges;
  int count = int(children.size());
  if (_rule.kind == LayoutRule::Grid) {
    // Rows are rounded up: 7 children in 3 columns take 3.
    int columns = Columns(count), cells = horizontal ? columns : (count + columns - 1) / columns;
    return edges + float(cells) * ((horizontal ? _rule.cell.x : _rule.cell.y) + _rule.spacing) -
           _rule.spacing;
  }
  // True for a row's width and a column's height, where lengths add up. Across, the longest child
  // decides.
  bool along = (_rule.kind == LayoutRule::Row) == horizontal;
  float length = 0;
  for (UIRect* child : children) {
    float wanted = child->WantedLength(horizontal);
    length = along ? length + wanted : std::max(length, wanted);
  }
  return edges + length + (along ? _rule.spacing * float(count - 1) : 0);
}

// ---- placing

void Layout::Arrange(bool horizontal) {
  UIRect& rect = Object().Get<UIRect>();
  const Edges& padding = _rule.padding;
  Bounds room = rect.Area();
  room.min += {padding.left, padding.bottom};
  room.max -= {padding.right, padding.top};
  Line line = horizontal ? Line{room.min.x, room.Size().x, _rule.align.x, Children()}
                         : Line{room.min.y, room.Size().y, _rule.align.y, Children()};
  if (_rule.kind == LayoutRule::Grid)
    ArrangeGrid(line, horizontal);
  else
    ArrangeLine(line, horizontal);
  // Only now do the children have their length on this axis, which is the room for the layouts
  // inside them.
  for (UIRect* child : line.children)
    if (Layout* inner = child->Object().Find<Layout>(); inner && inner->IsEnabled())
      inner->Arrange(horizontal);
  if (!horizontal) rect._layoutIsOld = false;
}

void Layout::ArrangeLine(const Line& line, bool horizontal) {
  bool along = (_rule.kind == LayoutRule::Row) == horizontal;
  if (!along) {
    for (UIRect* child : line.children) {
      float length = child->WantedLength(horizontal);
      if (child->Stretches(horizontal))
        length = line.length;
      else if (child->Fits(horizontal))
        length = std::min(length, line.length);
      child->Put(horizontal, line.low + (line.length - length) * line.align, length);
    }
    return;
  }

  struct Share {
    float length, less;  // what it wants, and how much of that it can do without
  };
  std::vector<Share> shares;
  float wanted = _rule.spacing * (float(line.children.size()) - 1), less = 0;
  int stretched = 0;
  for (UIRect* child : line.children) {
    float length = child->WantedLength(horizontal);
    float least = horizontal ? child->Wish().least.x : child->Wish().least.y;
    shares.push_back({length, least >= 0 ? std::max(length - least, 0.0f) : 0});
    wanted += length;
    less += shares.back().less;
    stretched += child->Stretches(horizontal);
  }
  float left = line.length - wanted;
  float give = left > 0 && stretched > 0 ? left / float(stretched) : 0;
  // Each child gives up the same part of what it can spare: two that want 200 with a least of 100,
  // in a room of 300 without spacing, lack 100 of 200, so both get 150. Where even 1 isn't enough,
  // `left` stays negative and the children reach beyond the room.
  float take = left < 0 && less > 0 ? std::min(-left / less, 1.0f) : 0;
  left += take * less - give * float(stretched);

  // A column begins at its top.
  float at = horizontal ? line.low + left * line.align : line.low + line.length - left * (1 - line.align);
  for (size_t i = 0; i < shares.size(); ++i) {
    UIRect& child = *line.children[i];
    float length = shares[i].length - shares[i].less * take + (child.Stretches(horizontal) ? give : 0);
    // In a column `at` is the upper edge of the next child, while Put takes the lower one.
    child.Put(horizontal, horizontal ? at : at - length, length);
    at += (length + _rule.spacing) * (horizontal ? 1.0f : -1.0f);
  }
}

void Layout::ArrangeGrid(const Line& line, bool horizontal) {
  int count = int(line.children.size()), columns = Columns(count), rows = (count + columns - 1) / columns;
  float cell = horizontal ? _rule.cell.x : _rule.cell.y, step = cell + _rule.spacing;
  for (int i = 0; i < count; ++i) {
    int row = i / columns, column = i % columns;
    // A last row that isn't full is aligned by its own cells: the seventh child in three columns
    // stands alone, and an align of 0.5 centres it.
    int cells = horizontal ? std::min(columns, count - row * columns) : rows;
    float start = line.low + (line.length - float(cells) * step + _rule.spacing) * line.align;
    line.children[size_t(i)]->Put(horizontal, start + step * float(horizontal ? column : rows - 1 - row),
                                  cell);
  }
}

// ---- what is old

void Layout::Mark(UIRect& rect) {
  if (rect._layoutIsOld) return;
  rect._layoutIsOld = true;
  marked.push_back(rect);
}

// Goes by index and copies the Ref, since LayOut may mark more and make the vector grow. A
// rectangle that an outer layout has arranged meanwhile has lost its mark and is skipped.
void Layout::DoMarked() {
  // Laying out one may change the size of others, always further down.
  for (size_t i = 0; i < marked.size(); ++i)
    if (Ref<UIRect> rect = marked[i]; rect && rect->_layoutIsOld) rect->LayOut();
  marked.clear();
}

}  // namespace Engine
