#pragma once
#include <cstdint>
#include <filesystem>
#include <memory>
#include <string_view>
#include <vector>

#include "Engine/Core/Math.hpp"

namespace Engine {

// A letter of a shaped text. Lengths are in sizes of the letters, y up.
struct ShapedGlyph {
  uint32_t glyph;      // its number in the face
  uint32_t character;  // the first one that it stands for
  float advance;       // to the next letter
  Vec2 offset;
};

// How much of each pixel a letter covers, 0 to 255, first row on top.
struct GlyphPixels {
  int left = 0, bottom = 0;  // of the lower left corner, seen from the pen
  int width = 0, height = 0;
  std::vector<uint8_t> alpha;
};

// One font out of a file: how its letters follow one another and what they look like.
class FontFace {
 public:
  // Throws when the file isn't a font. `scale` makes its letters larger or smaller than those of other fonts.
  FontFace(const std::filesystem::path& file, int index, float scale);
  ~FontFace();
  FontFace(const FontFace&) = delete;

  uint32_t Id() const { return _id; }  // counts the fonts that were opened
  bool Has(char32_t character) const;

  // Adds the letters of a part of a text, with kerning, ligatures and marks.
  void Shape(std::u32string_view text, size_t first, size_t count, std::vector<ShapedGlyph>& to) const;

  // Size, outline and shift to the right are in pixels. With an outline, the letter has grown by it.
  GlyphPixels Draw(uint32_t glyph, float size, float outline, float shift) const;

 private:
  struct Handles;
  uint32_t _id;
  float _scale;
  std::unique_ptr<Handles> _handles;
};

}  // namespace Engine
