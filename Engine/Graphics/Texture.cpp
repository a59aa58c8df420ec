/*
 * Collects writes in memory as a list of changes, and keeps shared lists of the textures on the
 * card, those waiting to be prepared and the names left behind. Each write takes a new revision.
 * Destruction removes a texture from the shared lists, so that no pointer to it stays there.
 */
#include "Engine/Graphics/Texture.hpp"

#include <algorithm>
#include <stdexcept>
#include <utility>

namespace Engine {

std::vector<const Texture*> Texture::_onCard;
std::vector<const Texture*> Texture::_waiting;
bool Texture::_hasRenderer = false;
std::vector<unsigned> Texture::_abandoned;

namespace {

// The mean of two by two pixels each; all four channels are added at once.
Pixels Halved(const Pixels& pixels, int width, int height) {
  // Two channels lie 16 bits apart, so a sum of at most 4 * 255 + 2 = 1022 can't spill into the
  // next. The added 2 rounds: 1, 2, 2, 2 give 9 >> 2 = 2.
  constexpr uint64_t EvenChannels = 0x00FF00FF, Half = 0x00020002;
  Pixels half(size_t(width / 2) * size_t(height / 2));
  uint32_t* to = half.data();
  for (int y = 0; y + 1 < height; y += 2) {
    const uint32_t *upper = &pixels[size_t(y) * size_t(width)], *lower = upper + width;
    for (int x = 0; x + 1 < width; x += 2) {
      uint64_t even = Half, odd = Half;
      for (uint32_t pixel : {upper[x], upper[x + 1], lower[x], lower[x + 1]})
        even += pixel & EvenChannels, odd += pixel >> 8 & EvenChannels;
      *to++ = uint32_t((even >> 2 & EvenChannels) | (odd >> 2 & EvenChannels) << 8);
    }
  }
  return half;
}

}  // namespace

Texture::Texture(int width, int height, Filter filter) : _width(width), _height(height), _filter(filter) {
  if (width <= 0 || height <= 0) throw std::invalid_argument("a texture needs a size");
}

Texture::~Texture() {
  std::erase(_waiting, this);
  if (!_name) return;
  std::erase(_onCard, this);
  // The name is only noted here, so destruction makes no graphics call and needs no current
  // context.
  _abandoned.push_back(_name);
}

void Texture::Write(int x, int y, int width, int height, const uint32_t* pixels) {
  if (width <= 0 || height <= 0) return;
  Write(x, y, width, height, Pixels(pixels, pixels + size_t(width) * size_t(height)));
}

void Texture::Write(int x, int y, int width, int height, Pixels pixels) {
  if (x < 0 || y < 0 || x + width > _width || y + height > _height)
    throw std::out_of_range("pixels outside their texture");
  // A write of the whole texture covers what was waiting, so older changes can go.
  if (width == _width && height == _height) _changes.clear();
  _changes.push_back({x, y, width, height, std::move(pixels)});
  _revision = NextRevision();
}

void Texture::WriteShrunkToo(int y, int height, Pixels pixels) {
  Write(0, y, _width, height, std::move(pixels));
  Change& change = _changes.back();
  change.hasCopies = true;
  const Pixels* larger = &change.pixels;
  // Each copy is made from the one before: 64 by 16 gives 32 by 8, 16 by 4, 8 by 2 and 4 by 1.
  for (int width = _width; Pixels & copy : change.copies) {
    copy = Halved(*larger, width, height);
    larger = &copy, width /= 2, height /= 2;
  }
}

void Texture::Prepare() const {
  // Without a renderer nothing is queued, and IsPrepared is true at once.
  if (_hasRenderer) _waiting.push_back(this);
}

bool Texture::IsPrepared() const {
  return std::find(_waiting.begin(), _waiting.end(), this) == _waiting.end();
}

bool Texture::IsWrittenWhole() const {
  int rows = 0;
  // Counts full-width changes that follow one another from the top. Rows 0 to 15, then 16 to 31,
  // fill a height of 32; in the reverse order they don't count as whole.
  for (const Change& change : _changes)
    if (change.width == _width && change.y == rows) rows += change.height;
  return rows == _height;
}

}  // namespace Engine
