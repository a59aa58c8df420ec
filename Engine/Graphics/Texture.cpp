#include "Engine/Graphics/Texture.hpp"

#include <algorithm>
#include <stdexcept>
#include <utility>

namespace Engine {

std::vector<const Texture*> Texture::_onCard;
std::vector<const Texture*> Texture::_waiting;
bool Texture::_hasRenderer = false;
std::vector<unsigned> Texture::_abandoned;

Texture::Texture(int width, int height, Filter filter) : _width(width), _height(height), _filter(filter) {
  if (width <= 0 || height <= 0) throw std::invalid_argument("a texture needs a size");
}

Texture::~Texture() {
  std::erase(_waiting, this);
  if (!_name) return;
  std::erase(_onCard, this);
  _abandoned.push_back(_name);
}

void Texture::Write(int x, int y, int width, int height, const uint32_t* pixels) {
  if (width <= 0 || height <= 0) return;
  Write(x, y, width, height, Pixels(pixels, pixels + size_t(width) * size_t(height)));
}

void Texture::Write(int x, int y, int width, int height, Pixels pixels) {
  if (x < 0 || y < 0 || x + width > _width || y + height > _height)
    throw std::out_of_range("pixels outside their texture");
  if (width == _width && height == _height) _changes.clear();
  _changes.push_back({x, y, width, height, std::move(pixels)});
}

void Texture::Prepare() const {
  if (_hasRenderer) _waiting.push_back(this);
}

bool Texture::IsPrepared() const {
  return std::find(_waiting.begin(), _waiting.end(), this) == _waiting.end();
}

bool Texture::IsWrittenWhole() const {
  int rows = 0;
  for (const Change& change : _changes)
    if (change.width == _width && change.y == rows) rows += change.height;
  return rows == _height;
}

}  // namespace Engine
