#pragma once
#include <cstdint>
#include <deque>
#include <memory>
#include <unordered_map>
#include <vector>

#include "Engine/Core/Math.hpp"

namespace Engine {

class FontFace;
struct GlyphPixels;
class Texture;

// Letters as they are needed, drawn once at their size on the screen. When there is no more room, the oldest
// page is given up: whoever keeps letters looks them up again as soon as Version has changed.
class GlyphAtlas {
 public:
  struct Glyph {
    const Texture* texture = nullptr;  // nothing for a space
    Bounds box;                        // in pixels, seen from the pen, y up
    Bounds uv;                         // min at the lower left corner
  };
  static constexpr int PageSize = 1024;  // pixels; a page takes 4 MB

  explicit GlyphAtlas(size_t mostPages = 8);
  ~GlyphAtlas();
  static GlyphAtlas& Shared();

  // Sizes are rounded to quarters of a pixel; `quarter` moves the letter to the right by so many of them.
  Glyph Find(const FontFace& face, uint32_t glyph, float size, float outline, int quarter);

  // Pages that were given up live on until the frame that may still draw them is over.
  void BeginFrame(uint32_t frame);
  uint32_t Version() const { return _version; }
  size_t PageCount() const { return _pages.size() + _retired.size(); }

 private:
  struct Page;
  Glyph Keep(const GlyphPixels& letter);
  Page& PageWithRoom(int width, int height, Vec2& corner);

  size_t _mostPages;
  std::deque<std::unique_ptr<Page>> _pages;  // the oldest first
  std::vector<std::unique_ptr<Page>> _retired;
  std::unordered_map<uint64_t, Glyph> _glyphs;
  uint32_t _version = 0, _frame = 0;
};

}  // namespace Engine
