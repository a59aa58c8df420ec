#pragma once
#include <array>
#include <cstdint>
#include <functional>
#include <vector>

#include "Engine/Graphics/Pixels.hpp"
#include "Engine/Graphics/Revision.hpp"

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
  void Write(int x, int y, int width, int height, Pixels pixels);
  // The same for whole rows of a mipmapped texture, along with their smaller copies, so that the renderer
  // needn't make them. `y` is a multiple of 16.
  void WriteShrunkToo(int y, int height, Pixels pixels);

  // Lets a window's renderer take it over in small steps, one write a picture, so that no frame is late when
  // it is drawn for the first time.
  void Prepare() const;
  bool IsPrepared() const;

  // `write` fills it when it is drawn for the first time, if it ever is.
  void WriteLater(std::function<void(Texture&)> write) { _writeLater = std::move(write); }

  // Another number after each change of its pixels.
  uint64_t Revision() const { return _revision; }

 private:
  friend class Renderer;
  static constexpr int SmallestCopy = 4;  // halved so many times
  struct Change {
    int x, y, width, height;
    Pixels pixels;
    bool hasCopies = false;
    std::array<Pixels, SmallestCopy> copies{};  // each half as large as the one before
  };

  bool IsWrittenWhole() const;

  int _width, _height;
  Filter _filter;
  mutable std::function<void(Texture&)> _writeLater;
  mutable std::vector<Change> _changes;  // what the graphics card doesn't have yet
  mutable unsigned _name = 0;            // of the graphics card's own texture
  mutable bool _lacksCopies = true;      // what the graphics card has must still be shrunk
  mutable uint64_t _revision = NextRevision();

  static std::vector<const Texture*> _onCard;
  static std::vector<const Texture*> _waiting;  // to be prepared
  static bool _hasRenderer;
  static std::vector<unsigned> _abandoned;  // names whose textures have gone
};

}  // namespace Engine
