#pragma once
#include <cstdint>
#include <vector>

namespace Bare {

// Draws turned squares in their order and does nothing else, with OpenGL alone.
class Quads {
 public:
  struct Quad {
    float x, y, angle;  // radians
  };
  // All alike: their size, and the scale from their units to the screen's.
  Quads(float size, float scaleX, float scaleY);

  void Draw(const std::vector<Quad>& quads);

 private:
  struct Vertex {
    float x, y, u, v;
    uint32_t color;
  };
  void MakeProgram(float scaleX, float scaleY);
  void MakeTexture();

  const float _half;
  unsigned _program, _texture, _arrays, _buffers[2];
  std::vector<Vertex> _vertices;
};

}  // namespace Bare
