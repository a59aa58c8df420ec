/*
 * Lays a text out in stages and keeps the result of each. Read takes the tags apart and shapes the
 * letters, Arrange breaks them into lines, shrinks them if the box demands it and places them
 * around an origin, and Draw adds the box's position and the colours. Setters store their value
 * and clear the flag of the first stage that it touches; the public measuring methods then run
 * what is missing. WantedSize needs Read alone and leaves the arranged lines as they are.
 */
#include "Engine/Text/TextBlock.hpp"

#include <limits>

#include "Engine/Data/ParseNumber.hpp"
#include "Engine/Graphics/DrawList.hpp"
#include "Engine/Graphics/Pictures.hpp"
#include "Engine/Text/Fonts.hpp"

namespace Engine {
namespace {

constexpr float Endless = std::numeric_limits<float>::max();
constexpr float BaselineBelowCenter = 0.345f;     // letter sizes: capitals and digits stand in the middle
constexpr float SmallestLine = 0.72f;             // of the style's size, to make a line fit
constexpr float SmallerTexts[] = {0.92f, 0.85f};  // the same for texts that wrap

float Widest(const std::vector<ShapedText::Line>& lines) {
  float widest = 0;
  for (const auto& line : lines) widest = std::max(widest, line.width);
  return widest;
}

// The lines' number, where each counts by the size of its letters.
float Stacked(const std::vector<ShapedText::Line>& lines) {
  float sum = 0;
  for (const auto& line : lines) sum += line.size;
  return sum;
}

}  // namespace

void TextBlock::SetText(std::string_view text) {
  if (text == _text) return;
  _text = text;
  _isRead = false;
}

void TextBlock::SetStyle(const TextStyle& style) {
  TextStyle recolored = _style;
  // With the colours made equal, what still differs affects the layout. Colours are packed afresh
  // in each Draw.
  recolored.color = style.color, recolored.outlineColor = style.outlineColor;
  if (recolored != style) _isRead = false;
  _style = style;
}

void TextBlock::SetBox(const Bounds& box) {
  Vec2 change = box.Size() - _box.Size();
  // Only the lengths of the sides count. Origin reads the position when drawing, so a box that
  // moves keeps its lines.
  if (std::abs(change.x) + std::abs(change.y) > 0.01f) _isArranged = false;
  _box = box;
}

void TextBlock::Read() {
  Fonts& fonts = Fonts::Shared();
  if (_isRead && _fontsVersion == fonts.Version()) return;
  _rich = RichText(_text, _style.tags);
  if (_style.capitals) _rich.ToCapitals();
  _width = _style.width;
  _shaped = ShapedText(_rich, fonts, _style.weight, _width, _style.family);
  _fontsVersion = fonts.Version();
  // No width from 0 up equals -1, so the next WantedSize measures anew.
  _wantedFor = -1;
  _isRead = true, _isArranged = false;
}

// Tries one width and size. `_shaped`, `_letterSize` and `_lines` keep this try even when it
// fails, so the last one made is what gets placed.
bool TextBlock::Fits(FontWidth width, float size) {
  if (width != _width) {
    _shaped = ShapedText(_rich, Fonts::Shared(), _style.weight, width, _style.family);
    _width = width;
  }
  Vec2 room = _box.Size();
  bool wraps = _style.wrap && room.x > 0;
  _letterSize = size;
  // The row is measured in letter sizes: a box 300 wide has room for 10 at size 30.
  _lines = _shaped.Break(_rich, wraps ? room.x / size : Endless);
  if (room.x > 0 && Widest(_lines) * size > room.x + 0.01f) return false;
  // The first line counts as one letter size, the others with their spacing: two lines at 30 with
  // 1.24 take 67.2. Height limits only texts that wrap, in a box that has a height.
  float height = ((Stacked(_lines) - 1) * _style.lineHeight + 1) * size;
  return !wraps || room.y <= 0 || height <= room.y;
}

void TextBlock::Arrange() {
  Read();
  if (_isArranged) return;
  if (!Fits(_style.width, _style.size) && _style.fit) Shrink();
  PlaceLetters();
  _isArranged = true;
}

// Narrower letters first, then smaller ones.
void TextBlock::Shrink() {
  // Relies on FontWidth running from wide to narrow.
  for (int width = int(_style.width) + 1; width <= int(FontWidth::ExtraCondensed); ++width)
    if (Fits(FontWidth(width), _style.size)) return;
  if (_style.wrap) {
    // `_width` is now the narrowest one. If nothing fits, the lines of the smallest size stay and
    // stand out of the box.
    for (float smaller : SmallerTexts)
      if (Fits(_width, _style.size * smaller)) return;
  } else {
    // Without wrapping, the lines are the same at any size, so the fitting size can be computed.
    // At size 50 in a box of 300, a widest line of 7.5 gives 40; one of 10 would give 30, but 36
    // is the least. Fits has failed on the width here, so the divisor is above 0.
    _letterSize = std::max(_style.size * SmallestLine, _box.Size().x / Widest(_lines));
  }
}

void TextBlock::PlaceLetters() {
  _quads.Clear();
  _letters.clear();
  _sprites.clear();
  float side = _style.align == TextAlign::Left ? 0 : _style.align == TextAlign::Right ? 1 : 0.5f;
  const float toBaseline = _style.lineHeight / 2 + BaselineBelowCenter;
  float lower = 0;
  for (const ShapedText::Line& line : _lines) {
    // Origin assumes a first line of size 1. A larger one has its baseline lower: at 1.24,
    // `toBaseline` is 0.965, so size 2 goes down by 0.965 letter sizes.
    Vec2 start{line.start + side * line.width, lower + toBaseline * (line.size - 1)};
    for (uint32_t i = line.first; i < line.last; ++i) {
      const ShapedText::Letter& letter = _shaped.Letters()[i];
      Vec2 pen = (letter.pen - start) * _letterSize;
      if (letter.face) {
        _letters.push_back({letter.face, letter.glyph, _rich.colors[letter.character], pen, letter.size});
      } else if (const Picture* picture = FindSprite(_rich.sprites[letter.glyph])) {
        float size = letter.size * _letterSize, room = ShapedText::SpriteSize * size;
        Vec2 whole = picture->box.Size(), middle = pen + Vec2{room / 2, BaselineBelowCenter * size};
        // The longer side fills the sprite's square and the proportions stay: at letter size 30
        // the square is 36, and a picture of 64 by 32 becomes 36 by 18.
        _sprites.emplace_back(picture, Bounds::Around(middle, whole * (room / std::max(whole.x, whole.y))));
      }
    }
    lower += _style.lineHeight * line.size;
  }
}

// An unknown sprite leaves a gap.
const Picture* TextBlock::FindSprite(std::string_view name) const {
  // A name that is a number is looked up in the set alone, not among the Pictures.
  if (auto index = ParseNumber<size_t>(name))
    return *index < _spriteSet.size() ? _spriteSet[*index] : nullptr;
  return Pictures::Has(name) ? &Pictures::Find(name) : nullptr;
}

std::vector<float> TextBlock::CharacterEdges() {
  Arrange();
  const auto& letters = _shaped.Letters();
  const size_t count = _rich.characters.size();
  std::vector<float> edges(count + 1);
  // A ligature's width is shared among its characters.
  for (size_t i = 0; i < letters.size(); ++i) {
    size_t first = letters[i].character, next = i + 1 < letters.size() ? letters[i + 1].character : count;
    // A glyph from 0 to 30 for three characters gives edges at 10, 20 and 30. Where several glyphs
    // share a character, the loop runs for the last of them only, which also keeps the divisor
    // above 0.
    for (size_t k = first + 1; k <= next; ++k)
      edges[k] = Lerp(edges[first], letters[i].end * _letterSize, float(k - first) / float(next - first));
  }
  return edges;
}

// Where the first line's baseline meets the side to which the text is aligned.
Vec2 TextBlock::Origin() const {
  Vec2 center = _box.Center();
  float x = _style.align == TextAlign::Left    ? _box.min.x
            : _style.align == TextAlign::Right ? _box.max.x
                                               : center.x;
  float line = _style.lineHeight * _letterSize, height = line * Stacked(_lines);
  float top = _style.place == TextPlace::Top      ? _box.max.y
              : _style.place == TextPlace::Bottom ? _box.min.y + height
                                                  : center.y + height / 2;
  // For one centred line at size 30, the baseline lies 10.35 below the box's centre. Needs the
  // `_letterSize` and `_lines` of Arrange.
  return {x, top - line / 2 - BaselineBelowCenter * _letterSize};
}

Vec2 TextBlock::Size() {
  Arrange();
  return Vec2{Widest(_lines), Stacked(_lines) * _style.lineHeight} * _letterSize;
}

int TextBlock::LineCount() {
  Arrange();
  return int(_lines.size());
}

std::vector<std::string> TextBlock::Lines() {
  Arrange();
  const auto& letters = _shaped.Letters();
  std::vector<std::string> lines;
  for (const ShapedText::Line& line : _lines) {
    // A line without letters starts at the end of the text, so substr gives nothing, even where
    // `last - first` wraps around.
    size_t first = line.first < line.last ? letters[line.first].character : _rich.characters.size();
    size_t last = line.last < letters.size() ? letters[line.last].character : _rich.characters.size();
    std::u32string_view seen = std::u32string_view(_rich.characters).substr(first, last - first);
    // If nothing but spaces is left, npos + 1 is 0 and the line is empty.
    lines.push_back(EncodeUtf8(seen.substr(0, seen.find_last_not_of(U" \n") + 1)));
  }
  return lines;
}

float TextBlock::LetterSize() {
  Arrange();
  return _letterSize;
}

Vec2 TextBlock::WantedSize(float width) {
  Read();
  if (_wantedFor == width) return _wanted;
  ShapedText other;
  // Fits may have left narrower letters in `_shaped`. The answer is for the style's own width, so
  // a second row is shaped rather than replacing the one that `_lines` points into.
  if (_width != _style.width)
    other = ShapedText(_rich, Fonts::Shared(), _style.weight, _style.width, _style.family);
  ShapedText& shaped = _width != _style.width ? other : _shaped;
  auto lines = shaped.Break(_rich, _style.wrap && width > 0 ? width / _style.size : Endless);
  _wantedFor = width;
  _wanted = Vec2{Widest(lines), Stacked(lines) * _style.lineHeight} * _style.size;
  return _wanted;
}

void TextBlock::Draw(DrawList& list, const Affine& place, const Color& tint) {
  if (_text.empty() || tint.a <= 0) return;
  Arrange();
  static std::vector<uint32_t> colors, outlines;
  // Entry 0 is the style's colour and the palette follows from 1, as RichText numbers them.
  colors.assign(1, PackColor(_style.color * tint));
  for (const Color& color : _rich.palette)
    colors.push_back(PackColor(color.WithAlpha(_style.color.a) * tint));
  outlines.assign(colors.size(), PackColor(_style.outlineColor * tint));
  if (_style.outlinesMarks) outlines[0] = 0;
  _quads.Draw(list, place, Origin(), _letters,
              {_letterSize, _style.outline, _style.shadow, colors, outlines});
  // Pictures take the tint's alpha but not its colour.
  for (const auto& [picture, area] : _sprites)
    list.DrawSized(*picture, place * Affine::Make(Origin(), 0, {1, 1}), area, 1, Color().WithAlpha(tint.a));
}

}  // namespace Engine
