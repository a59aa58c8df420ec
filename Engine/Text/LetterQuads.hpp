#pragma once
#include <cstdint>
#include <optional>
#include <span>
#include <vector>

#include "Engine/Text/GlyphAtlas.hpp"

namespace Engine {

class DrawList;

struct PlacedLetter {
  const FontFace* face;
  uint32_t glyph;
  uint8_t color;   // index into the colours that it is drawn with
  Vec2 pen;        // in layout pixels, seen from the text's origin
  float size = 1;  // of the text's size
};

// The letters of a text on the screen. While it rests they are made for its very pixels; while it grows or
// turns they are stretched instead, so that a window that pops up costs no more than one that stands.
class LetterQuads {
 public:
  struct Look {
    float size = 0, outline = 0, shadow = 0;  // in layout pixels
    std::span<const uint32_t> colors;         // packed, for the letters
    std::span<const uint32_t> outlineColors;  // the same for their outlines; a single one is for all
  };

  // To be called when the letters, their size or their outline have changed.
  void Clear() { _isBuilt = false; }
  void Draw(DrawList& list, const Affine& place, Vec2 origin, std::span<const PlacedLetter> letters,
            const Look& look);

 private:
  struct Quad {
    GlyphAtlas::Glyph glyph;
    Vec2 pen;  // in the pixels that they were made for
    uint8_t color;
  };

  float PickScale(const Affine& screen, const Affine& toPixels) const;
  bool StandsUpright(const Affine& toPixels) const;
  void Build(std::span<const PlacedLetter> letters, const Look& look);
  // A single colour is for all of them.
  static void Add(DrawList& list, const Affine& place, std::span<const Quad> quads,
                  std::span<const uint32_t> colors);

  std::vector<Quad> _letters, _outlines;
  bool _isBuilt = false;
  uint32_t _atlasVersion = 0;
  float _scale = 0;                  // pixels of a layout pixel, as the letters were made
  std::optional<Affine> _lastPlace;  // in pixels
};

}  // namespace Engine
