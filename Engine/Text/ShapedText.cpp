#include "Engine/Text/ShapedText.hpp"

#include "Engine/Text/Fonts.hpp"

namespace Engine {
namespace {

// Spaces and accents belong to the letter before them, whatever font it comes from.
bool StaysWithPrevious(char32_t c) { return c == U' ' || (c >= 0x0300 && c <= 0x036F); }

}  // namespace

ShapedText::ShapedText(const RichText& text, Fonts& fonts, FontWeight weight, FontWidth width,
                       std::string_view family) {
  std::u32string_view characters = text.characters;
  for (size_t start = 0; start <= characters.size();) {
    size_t end = std::min(characters.find(U'\n', start), characters.size());
    ShapeParagraph(text, start, end, fonts, weight, width, family);
    _paragraphEnds.push_back(uint32_t(_letters.size()));
    start = end + 1;
  }
}

void ShapedText::ShapeParagraph(const RichText& rich, size_t first, size_t last, Fonts& fonts,
                                FontWeight weight, FontWidth width, std::string_view family) {
  static std::vector<ShapedGlyph> shaped;
  std::u32string_view text = rich.characters;
  float pen = _letters.empty() ? 0 : _letters.back().end;
  while (first < last) {
    const RichText::Format format = rich.formats[first];
    if (text[first] == RichText::Sprite) {
      float next = pen + SpriteSize * format.size;
      _letters.push_back({nullptr, _sprites++, uint32_t(first++), {pen, 0}, pen, next, format.size});
      pen = next;
      continue;
    }
    // The longest part that one font can draw in one format.
    const FontFace* face = fonts.FaceFor(text[first], weight, width, family);
    if (!face) return;
    size_t end = first + 1;
    while (end < last && text[end] != RichText::Sprite && rich.formats[end] == format &&
           ((StaysWithPrevious(text[end]) && face->Has(text[end])) ||
            fonts.FaceFor(text[end], weight, width, family) == face))
      ++end;
    shaped.clear();
    face->Shape(text, first, end - first, shaped);
    for (const ShapedGlyph& glyph : shaped) {
      float advance = format.cell > 0 && glyph.advance > 0 ? format.cell : glyph.advance;
      Vec2 offset = (glyph.offset + Vec2{(advance - glyph.advance) / 2, 0}) * format.size;
      float next = pen + advance * format.size;
      _letters.push_back({face, glyph.glyph, glyph.character, Vec2{pen, 0} + offset, pen, next, format.size});
      pen = next;
    }
    first = end;
  }
}

std::vector<ShapedText::Line> ShapedText::Break(const RichText& text, float room) const {
  std::vector<Line> lines;
  auto line = [&](uint32_t first, uint32_t last) {
    uint32_t seen = last;
    while (seen > first && text.characters[_letters[seen - 1].character] == U' ') --seen;
    if (seen == first) return Line{first, last, 0, 0, 1};
    return Line{first, last, _letters[first].start, _letters[seen - 1].end - _letters[first].start, 1};
  };
  auto mayBreakBefore = [&](uint32_t letter) {
    uint32_t character = _letters[letter].character;
    return character != _letters[letter - 1].character &&
           MayBreakBetween(text.characters[character - 1], text.characters[character]);
  };
  uint32_t first = 0;
  for (uint32_t end : _paragraphEnds) {
    Line fitting = line(first, first);
    for (uint32_t next = first + 1; next <= end; ++next) {
      if (next < end && !mayBreakBefore(next)) continue;
      Line longer = line(first, next);
      if (longer.width > room && fitting.last > first) {
        lines.push_back(fitting);
        first = fitting.last;
        longer = line(first, next);
      }
      fitting = longer;
    }
    lines.push_back(fitting);
    first = end;
  }
  for (Line& line : lines)
    for (uint32_t i = line.first; i < line.last; ++i)
      line.size = i == line.first ? _letters[i].size : std::max(line.size, _letters[i].size);
  return lines;
}

}  // namespace Engine
