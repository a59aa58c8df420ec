/*
 * Draws textured squares with one program, one texture and one draw call. The constructor needs a
 * current OpenGL context and sets up everything that stays the same. Draw turns the corners on the
 * processor, uploads them anew each time and reuses indices made at the first call. The order of
 * the quads is the order of blending, so the caller sorts them.
 */
#include "Benchmarks/Bare/Quads.hpp"

#include <epoxy/gl.h>

#include <cmath>
#include <cstddef>

namespace Bare {
namespace {

// The version has to be the very first thing in the source, so it follows the opening bracket
// directly.
constexpr char VertexShader[] = R"(#version 300 es
layout(location = 0) in vec2 position;
layout(location = 1) in vec2 place;
layout(location = 2) in vec4 color;
uniform vec2 scale;
out vec2 uv;
out vec4 corner;
void main() {
  uv = place;
  corner = color;
  gl_Position = vec4(position * scale, 0.0, 1.0);
})";

constexpr char FragmentShader[] = R"(#version 300 es
precision mediump float;
uniform sampler2D picture;
in vec2 uv;
in vec4 corner;
out vec4 pixel;
void main() { pixel = texture(picture, uv) * corner; })";

}  // namespace

Quads::Quads(float size, float scaleX, float scaleY) : _half(size / 2) {
  MakeProgram(scaleX, scaleY);
  MakeTexture();
  glGenVertexArrays(1, &_arrays);
  glBindVertexArray(_arrays);
  glGenBuffers(2, _buffers);
  glBindBuffer(GL_ARRAY_BUFFER, _buffers[0]);
  // The vertex array remembers this binding, so it must be bound before. The binding of
  // GL_ARRAY_BUFFER isn't remembered as such: each glVertexAttribPointer below notes the buffer
  // that is bound when it is called.
  glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, _buffers[1]);
  for (unsigned i = 0; i < 3; ++i) glEnableVertexAttribArray(i);
  auto at = [](size_t offset) { return reinterpret_cast<void*>(offset); };
  glVertexAttribPointer(0, 2, GL_FLOAT, false, sizeof(Vertex), at(offsetof(Vertex, x)));
  glVertexAttribPointer(1, 2, GL_FLOAT, false, sizeof(Vertex), at(offsetof(Vertex, u)));
  // The four bytes are normalized, so 255 arrives in the shader as 1.0 and a white corner leaves
  // the texture's color as it is.
  glVertexAttribPointer(2, 4, GL_UNSIGNED_BYTE, true, sizeof(Vertex), at(offsetof(Vertex, color)));
}

void Quads::MakeProgram(float scaleX, float scaleY) {
  _program = glCreateProgram();
  for (auto [kind, source] :
       {std::pair{GL_VERTEX_SHADER, VertexShader}, {GL_FRAGMENT_SHADER, FragmentShader}}) {
    unsigned shader = glCreateShader(GLenum(kind));
    glShaderSource(shader, 1, &source, nullptr);
    glCompileShader(shader);
    glAttachShader(_program, shader);
  }
  glLinkProgram(_program);
  glUseProgram(_program);
  // A uniform is set in the program in use, so glUseProgram comes first. The program keeps the
  // value, and Draw needn't set it again.
  glUniform2f(glGetUniformLocation(_program, "scale"), scaleX, scaleY);
}

void Quads::MakeTexture() {
  const std::vector<uint32_t> pixels(64 * 64, 0x80402010);
  glGenTextures(1, &_texture);
  glBindTexture(GL_TEXTURE_2D, _texture);
  glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, 64, 64, 0, GL_RGBA, GL_UNSIGNED_BYTE, pixels.data());
  glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, GL_LINEAR_MIPMAP_LINEAR);
  // The filter above reads smaller levels. Without them the texture would be incomplete and
  // couldn't be sampled properly.
  glGenerateMipmap(GL_TEXTURE_2D);
}

void Quads::Draw(const std::vector<Quad>& quads) {
  // Only until the first quads have been drawn is _vertices empty here. The indices made now are
  // kept, so later calls may bring fewer quads than this one, but not more. The second quad gets
  // 4, 5, 6, 4, 6, 7.
  if (_vertices.empty()) {
    std::vector<uint32_t> indices;
    for (uint32_t first = 0; first < quads.size() * 4; first += 4)
      for (uint32_t corner : {0, 1, 2, 0, 2, 3}) indices.push_back(first + corner);
    glBindVertexArray(_arrays);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, long(indices.size() * 4), indices.data(), GL_STATIC_DRAW);
  }
  _vertices.clear();
  for (const Quad& quad : quads) {
    // These are the half side turned by the angle, and each corner is a sum of them. With a half
    // side of 1 and no turn, x is 1 and y is 0, so the first corner lies at -1, -1 from the
    // middle. A quarter turn moves it to 1, -1.
    float x = std::cos(quad.angle) * _half, y = std::sin(quad.angle) * _half;
    _vertices.push_back({quad.x - x + y, quad.y - y - x, 0, 1, 0xFFFFFFFF});
    _vertices.push_back({quad.x + x + y, quad.y + y - x, 1, 1, 0xFFFFFFFF});
    _vertices.push_back({quad.x + x - y, quad.y + y + x, 1, 0, 0xFFFFFFFF});
    _vertices.push_back({quad.x - x - y, quad.y - y + x, 0, 0, 0xFFFFFFFF});
  }
  // Other code may draw in the same context between two calls, so program, texture and blending
  // are set each time.
  glUseProgram(_program);
  glBindTexture(GL_TEXTURE_2D, _texture);
  glEnable(GL_BLEND);
  // The source color isn't multiplied by its alpha here, so the texture must hold premultiplied
  // colors.
  glBlendFunc(GL_ONE, GL_ONE_MINUS_SRC_ALPHA);
  glClear(GL_COLOR_BUFFER_BIT);
  glBindVertexArray(_arrays);
  glBindBuffer(GL_ARRAY_BUFFER, _buffers[0]);
  glBufferData(GL_ARRAY_BUFFER, long(_vertices.size() * sizeof(Vertex)), _vertices.data(), GL_STREAM_DRAW);
  glDrawElements(GL_TRIANGLES, int(quads.size() * 6), GL_UNSIGNED_INT, nullptr);
}

}  // namespace Bare
