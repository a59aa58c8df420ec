#pragma once
#include <cstdint>
#include <memory>
#include <vector>

namespace Engine {

// Pixels that triangles are filled with: 8 bits a channel, colours already multiplied by alpha, first row on
// top. They live in memory until the renderer takes them over, so that text and tests need no window.
class Texture {
 public:
  enum class Filter { Smooth, Mipmapped };

  Texture(int width, int height, Filter filter = Filter::Smooth);
  ~Texture();
  Texture(const Texture&) = delete;

  int Width() const { return _width; }
  int Height() const { return _height; }

  // Replaces a part; `pixels` holds its rows without gaps, as 0xAABBGGRR.
  void Write(int x, int y, int width, int height, const uint32_t* pixels);

 private:
  friend class Renderer;
  struct Change {
    int x, y, width, height;
    std::vector<uint32_t> pixels;
  };

  bool IsWrittenWhole() const {
    return !_changes.empty() && _changes[0].width == _width && _changes[0].height == _height;
  }

  int _width, _height;
  Filter _filter;
  mutable std::vector<Change> _changes;  // what the graphics card doesn't have yet
  mutable unsigned _name = 0;            // of the graphics card's own texture

  static std::vector<const Texture*> _onCard;
  static std::vector<unsigned> _abandoned;  // names whose textures have gone
};

}  // namespace Engine
