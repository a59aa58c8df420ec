/*
 * Shapes a text once into one row of letters and cuts that row into lines for whatever width is
 * asked. The constructor goes through the paragraphs and notes at which letter each ends. Break
 * hands these ranges to a Paragraph, which collects the pieces that must stay whole, fills lines
 * with them greedily and then evens the lines out. Lines are index ranges into the row, and Break
 * must get the same RichText that was shaped, because letters point at its characters.
 */
#include "Engine/Text/ShapedText.hpp"

#include "Engine/Text/Fonts.hpp"
#include "Engine/Text/LineBreaks.hpp"

namespace Engine {
namespace {

// Spaces and accents belong to the letter before them, whatever font it comes from.
bool StaysWithPrevious(char32_t c) { return c == U' ' || (c >= 0x0300 && c <= 0x036F); }

// Breaks the letters from `first` to before `end` into lines.
class Paragraph {
 public:
  using Letter = ShapedText::Letter;
  using Line = ShapedText::Line;

  // Keeps references, so Break can still fill `_starts` between Fill and FillEvenly.
  Paragraph(const RichText& text, const std::vector<Letter>& letters, const std::vector<LineStart>& starts,
            uint32_t first, uint32_t end)
      : _text(text), _letters(letters), _starts(starts), _first(first), _end(end) {}

  // Each line takes as much as fits. The next begins with `start`, or within one that is too long.
  std::vector<Line> Fill(float room, LineStart start) {
    _pieceEnds.clear();
    FindPieces(_first, _end, room, start);
    return Fill(room);
  }

  // The narrowest lines of their number, so that no word or letter is left alone.
  std::vector<Line> FillEvenly(float room, LineStart start) {
    std::vector<Line> lines = Fill(room, start);
    for (;;) {
      float widest = Widest(lines);
      // One float step below the widest line forces that line to break earlier. With pieces of 4,
      // 4, 4 and 1 and a room of 12, the lines are 12 and 1, then 8 and 5; below 8 it would take
      // three lines, so 8 and 5 stay. The pieces are those that Fill found for the full room.
      std::vector<Line> narrower = Fill(std::nextafter(widest, 0.0f));
      if (narrower.size() > lines.size() || Widest(narrower) >= widest) return lines;
      lines = std::move(narrower);
    }
  }

 private:
  static float Widest(const std::vector<Line>& lines) {
    return std::ranges::max(lines, {}, &Line::width).width;
  }

  Line LineOf(uint32_t first, uint32_t last) const {
    uint32_t seen = last;
    while (seen > first && _text.characters[_letters[seen - 1].character] == U' ') --seen;
    // Nothing visible: the width is 0. An empty last paragraph begins behind the last letter, so
    // `_letters[first]` must not be read here. The size of 1 gives a blank line its height.
    if (seen == first) return {first, last, 0, 0, 1};
    return {first, last, _letters[first].start, _letters[seen - 1].end - _letters[first].start, 1};
  }

  bool MayBegin(uint32_t letter, LineStart start) const {
    uint32_t character = _letters[letter].character;
    // One character may have several glyphs, and no line begins between them. `_starts` may be
    // empty as long as `start` is Letter.
    return character != _letters[letter - 1].character &&
           MayBreakBetween(_text.characters[character - 1], _text.characters[character]) &&
           (start == LineStart::Letter || _starts[character] >= start);
  }

  // Ends of what stays in one line.
  void FindPieces(uint32_t first, uint32_t last, float room, LineStart start) {
    // A phrase wider than the room is searched again for words, and a word for single characters.
    // At Letter a piece stays whole, however long. The ends come out in rising order; an empty
    // range yields none.
    for (uint32_t next = first + 1; next <= last; ++next) {
      if (next < last && !MayBegin(next, start)) continue;
      if (start > LineStart::Letter && LineOf(first, next).width > room)
        FindPieces(first, next, room, LineStart(int(start) - 1));
      else
        _pieceEnds.push_back(next);
      first = next;
    }
  }

  std::vector<Line> Fill(float room) const {
    std::vector<Line> lines;
    Line fitting = LineOf(_first, _first);
    for (uint32_t next : _pieceEnds) {
      Line longer = LineOf(fitting.first, next);
      // The second condition gives a line at least one piece, even one wider than the room,
      // instead of an empty line before it.
      if (longer.width > room && fitting.last > fitting.first) {
        lines.push_back(fitting);
        longer = LineOf(fitting.last, next);
      }
      fitting = longer;
    }
    // An empty paragraph gets its one line here, so the result is never empty, as Widest requires.
    lines.push_back(fitting);
    return lines;
  }

  const RichText& _text;
  const std::vector<Letter>& _letters;
  const std::vector<LineStart>& _starts;
  uint32_t _first, _end;
  std::vector<uint32_t> _pieceEnds;
};

}  // namespace

ShapedText::ShapedText(const RichText& text, Fonts& fonts, FontWeight weight, FontWidth width,
                       std::string_view family) {
  std::u32string_view characters = text.characters;
  // With <=, an empty text and the end behind a last '\n' still make a paragraph: "a\n" has two.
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
  // The row runs on across paragraphs; a line's `start` is what brings it back to the margin.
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
    // A space or accent stays in the run if its face has it, even where FaceFor would choose
    // another.
    while (end < last && text[end] != RichText::Sprite && rich.formats[end] == format &&
           ((StaysWithPrevious(text[end]) && face->Has(text[end])) ||
            fonts.FaceFor(text[end], weight, width, family) == face))
      ++end;
    shaped.clear();
    face->Shape(text, first, end - first, shaped);
    for (const ShapedGlyph& glyph : shaped) {
      // Glyphs without an advance, such as accents set over a letter, take no cell. Others are
      // centred: an advance of 0.3 in a cell of 0.5 moves the glyph by 0.1.
      float advance = format.cell > 0 && glyph.advance > 0 ? format.cell : glyph.advance;
      Vec2 offset = (glyph.offset + Vec2{(advance - glyph.advance) / 2, 0}) * format.size;
      float next = pen + advance * format.size;
      _letters.push_back({face, glyph.glyph, glyph.character, Vec2{pen, 0} + offset, pen, next, format.size});
      pen = next;
    }
    first = end;
  }
}

std::vector<ShapedText::Line> ShapedText::Break(const RichText& text, float room) {
  std::vector<Line> lines;
  uint32_t first = 0;
  for (uint32_t end : _paragraphEnds) {
    Paragraph paragraph{text, _letters, _starts, first, end};
    // A first try that needs no dictionary: a paragraph that fits in one line is done.
    std::vector<Line> filled = paragraph.Fill(room, LineStart::Letter);
    if (filled.size() > 1) {
      const bool needsWords = NeedsWords(text.characters);
      if (needsWords && _starts.empty()) _starts = FindLineStarts(text.characters);
      filled = paragraph.FillEvenly(room, needsWords ? LineStart::Phrase : LineStart::Letter);
    }
    lines.insert(lines.end(), filled.begin(), filled.end());
    first = end;
  }
  for (Line& line : lines)
    for (uint32_t i = line.first; i < line.last; ++i)
      line.size = i == line.first ? _letters[i].size : std::max(line.size, _letters[i].size);
  return lines;
}

}  // namespace Engine
