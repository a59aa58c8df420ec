#pragma once
#include <cstdint>
#include <vector>

#include "Engine/Text/FontFace.hpp"
#include "Engine/Text/RichText.hpp"
#include "Engine/Text/TextStyle.hpp"

namespace Engine {

class Fonts;
enum class LineStart : uint8_t;

// The letters of a text in one long row, and the lines that they fall into at a given width. All lengths are
// in sizes of the letters, so that one row serves every size.
class ShapedText {
 public:
  struct Letter {
    const FontFace* face;  // none for a sprite
    uint32_t glyph;        // or the number of the sprite
    uint32_t character;    // the first one that it stands for
    Vec2 pen;              // where it is drawn in the row
    float start, end;      // its part of the row
    float size;
  };
  struct Line {
    uint32_t first, last;  // letters, without the last
    float start, width;    // in the row, without the spaces at its end
    float size;            // of its largest letter
  };

  static constexpr float SpriteSize = 1.2f;  // each side

  ShapedText() = default;
  ShapedText(const RichText& text, Fonts& fonts, FontWeight weight, FontWidth width,
             std::string_view family = {});

  const std::vector<Letter>& Letters() const { return _letters; }

  // At every '\n', and where else it must be to stay within `room`. A word that is longer stands out, but a
  // Japanese or Chinese one is cut. The lines are about as wide as each other.
  std::vector<Line> Break(const RichText& text, float room);

 private:
  void ShapeParagraph(const RichText& rich, size_t first, size_t last, Fonts& fonts, FontWeight weight,
                      FontWidth width, std::string_view family);

  std::vector<Letter> _letters;
  std::vector<uint32_t> _paragraphEnds;  // letters
  std::vector<LineStart> _starts;        // of the characters, once Japanese or Chinese lines were broken
  uint32_t _sprites = 0;
};

}  // namespace Engine
