/*
 * Keeps drawn letters in large textures and tells where each one lies. Find looks a letter up by a
 * packed key; on a miss the font draws it and its pixels go onto a shelf of the newest page. Room
 * comes back only when a whole page is given up, which raises the version. Pages age by frames, so
 * BeginFrame has to precede a frame's lookups.
 */
#include "Engine/Text/GlyphAtlas.hpp"

#include "Engine/Graphics/Texture.hpp"
#include "Engine/Text/FontFace.hpp"

namespace Engine {
namespace {

constexpr int Gap = 1;        // empty pixels around each letter, so that neighbours don't shine through
constexpr int ShelfStep = 4;  // heights of shelves are multiples of it
// These limits also keep the fields of Find's key apart: 320 * 4 = 1280 fits into 12 bits, 255 * 4
// = 1020 into 10.
constexpr float Largest = 320, LargestOutline = 255;  // pixels
constexpr uint32_t YoungFrames = 60;

}  // namespace

// Letters stand on shelves, from the top down.
struct GlyphAtlas::Page {
  struct Shelf {
    int top, height, used;
  };
  Texture texture{PageSize, PageSize};
  std::vector<Shelf> shelves;
  uint32_t firstFrame;

  explicit Page(uint32_t frame) : firstFrame(frame) {}

  // Takes the lowest shelf that is at most a quarter too high, else opens one below the last. A
  // height of 30 becomes 32 and fits shelves of 32 to 40.
  bool Place(int width, int height, Vec2& corner) {
    int wanted = (height + ShelfStep - 1) / ShelfStep * ShelfStep;
    Shelf* best = nullptr;
    for (Shelf& shelf : shelves)
      if (shelf.height >= wanted && shelf.height <= wanted + wanted / 4 && shelf.used + width <= PageSize &&
          (!best || shelf.height < best->height))
        best = &shelf;
    if (!best) {
      int top = shelves.empty() ? 0 : shelves.back().top + shelves.back().height;
      if (top + wanted > PageSize) return false;
      best = &shelves.emplace_back(Shelf{top, wanted, 0});
    }
    corner = {float(best->used), float(best->top)};
    best->used += width;
    return true;
  }
};

GlyphAtlas::GlyphAtlas(size_t mostPages) : _mostPages(mostPages) {}
GlyphAtlas::~GlyphAtlas() = default;

GlyphAtlas& GlyphAtlas::Shared() {
  static GlyphAtlas atlas;
  return atlas;
}

void GlyphAtlas::BeginFrame(uint32_t frame) {
  // Each text calls this when it is drawn, so repeats within a frame must not free the retired
  // pages.
  if (frame == _frame) return;
  _frame = frame;
  _retired.clear();
}

GlyphAtlas::Glyph GlyphAtlas::Find(const FontFace& face, uint32_t glyph, float size, float outline,
                                   int quarter) {
  // Very large letters are drawn smaller and stretched.
  float stretch = std::max({size / Largest, outline / LargestOutline, 1.0f});
  auto quarters = [&](float length) { return uint64_t(std::lround(length / stretch * 4)); };
  uint64_t sizeKey = std::max<uint64_t>(quarters(size), 1), outlineKey = quarters(outline);
  // `quarter` has the lowest two bits, so it must be 0 to 3.
  uint64_t key =
      uint64_t(face.Id()) << 40 | uint64_t(glyph) << 24 | sizeKey << 12 | outlineKey << 2 | uint64_t(quarter);
  auto found = _glyphs.find(key);
  if (found == _glyphs.end()) {
    Glyph drawn = Keep(face.Draw(glyph, float(sizeKey) / 4, float(outlineKey) / 4, float(quarter) / 4));
    found = _glyphs.emplace(key, drawn).first;
  }
  Glyph letter = found->second;
  // The kept letter stays unstretched, because sizes 640 and 320 can share it. For 640 with an
  // outline of 8, it was drawn at 320 with 4, and the box is doubled here.
  letter.box = {letter.box.min * stretch, letter.box.max * stretch};
  return letter;
}

GlyphAtlas::Glyph GlyphAtlas::Keep(const GlyphPixels& letter) {
  int width = letter.width + 2 * Gap, height = letter.height + 2 * Gap;
  if (letter.alpha.empty() || width > PageSize || height > PageSize) return {};
  Vec2 corner;
  Page& page = PageWithRoom(width, height, corner);
  std::vector<uint32_t> pixels(size_t(width) * size_t(height));
  for (int y = 0; y < letter.height; ++y)
    for (int x = 0; x < letter.width; ++x)
      pixels[size_t((y + Gap) * width + x + Gap)] = letter.alpha[size_t(y * letter.width + x)] * 0x01010101u;
  page.texture.Write(int(corner.x), int(corner.y), width, height, pixels.data());

  Vec2 size{float(width), float(height)}, low{float(letter.left - Gap), float(letter.bottom - Gap)};
  Vec2 top = corner / PageSize, bottom = (corner + size) / PageSize;
  // Rows run down the texture while the box has y up, so the lower edge gets the larger v.
  return {&page.texture, {low, low + size}, {{top.x, bottom.y}, {bottom.x, top.y}}};
}

// Only the newest page is tried. While the oldest is young, pages may exceed _mostPages; a later
// call gives up as many as needed.
GlyphAtlas::Page& GlyphAtlas::PageWithRoom(int width, int height, Vec2& corner) {
  if (!_pages.empty() && _pages.back()->Place(width, height, corner)) return *_pages.back();
  // A young page is still needed. Giving it up would mean to draw the same letters in every frame.
  while (_pages.size() >= _mostPages && _frame - _pages.front()->firstFrame >= YoungFrames) {
    // Must come before the move, as the page's letters are recognised by the address of its
    // texture.
    std::erase_if(_glyphs, [&](auto& entry) { return entry.second.texture == &_pages.front()->texture; });
    _retired.push_back(std::move(_pages.front()));
    _pages.pop_front();
    ++_version;
  }
  Page& page = *_pages.emplace_back(std::make_unique<Page>(_frame));
  // An empty page has room, since Keep refuses letters larger than a page.
  page.Place(width, height, corner);
  return page;
}

}  // namespace Engine
