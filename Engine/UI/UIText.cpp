/*
 * Passes text and style on to a text block and reports changed content only when they differ, so
 * that repeated equal calls cause no new layout.
 */
#include "Engine/UI/UIText.hpp"

namespace Engine {

void UIText::SetText(std::string_view text) {
  if (text == _block.Text()) return;
  _block.SetText(text);
  if (UIRect* rect = Object().Find<UIRect>()) rect->ContentChanged();
}

void UIText::SetStyle(const TextStyle& style) {
  if (style == _block.Style()) return;
  _block.SetStyle(style);
  if (UIRect* rect = Object().Find<UIRect>()) rect->ContentChanged();
}

TextBlock& UIText::Measured() {
  // Set before each use, since a resized rectangle doesn't tell the block about it.
  _block.SetBox(Rect().Area());
  return _block;
}

Vec2 UIText::ContentSize(float width) const {
  Vec2 size = _block.WantedSize(_block.Style().wrap ? width : 0);
  // A little more, so that rounding never leaves too little room.
  return {std::ceil(size.x + 0.25f), std::ceil(size.y + 0.25f)};
}

void UIText::Draw(DrawList& list, const Affine& place) { Measured().Draw(list, place, Tint); }

}  // namespace Engine
