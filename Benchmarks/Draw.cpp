// 10,000 sprites in 64 layers, against a loop that draws the same quads and does nothing else.
#include <epoxy/gl.h>

#include <random>

#include "Benchmarks/Compare.hpp"
#include "Engine/App/Window.hpp"
#include "Engine/Graphics/Camera.hpp"
#include "Engine/Graphics/Renderer.hpp"
#include "Engine/Graphics/SceneRenderer.hpp"
#include "Engine/Graphics/ScreenFit.hpp"
#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Engine/Graphics/Texture.hpp"
#include "Engine/World/World.hpp"

using namespace Engine;

namespace {

constexpr int Sprites = 10'000, Layers = 64, Width = 432, Height = 960;
constexpr float Size = 0.25f;  // units

struct Quad {
  Vec2 place;
  float angle;
};

// Quads in their order, with buffers of its own. It borrows the renderer's shader.
class BareLoop {
 public:
  BareLoop() {
    glGenVertexArrays(1, &_arrays);
    glBindVertexArray(_arrays);
    glGenBuffers(2, _buffers);
    glBindBuffer(GL_ARRAY_BUFFER, _buffers[0]);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, _buffers[1]);
    std::vector<uint32_t> indices;
    for (uint32_t first = 0; first < Sprites * 4; first += 4)
      for (uint32_t corner : {0, 1, 2, 0, 2, 3}) indices.push_back(first + corner);
    glBufferData(GL_ELEMENT_ARRAY_BUFFER, long(indices.size() * 4), indices.data(), GL_STATIC_DRAW);
    for (unsigned i = 0; i < 3; ++i) glEnableVertexAttribArray(i);
    glVertexAttribPointer(0, 2, GL_FLOAT, false, sizeof(DrawVertex), nullptr);
    glVertexAttribPointer(1, 2, GL_FLOAT, false, sizeof(DrawVertex), reinterpret_cast<void*>(8));
    glVertexAttribPointer(2, 4, GL_UNSIGNED_BYTE, true, sizeof(DrawVertex), reinterpret_cast<void*>(16));
  }

  void Draw(const std::vector<Quad>& quads) {
    _vertices.clear();
    for (const Quad& quad : quads) {
      float turn = quad.angle * DegreesToRadians;
      Vec2 x = Vec2{std::cos(turn), std::sin(turn)} * (Size / 2), y{-x.y, x.x};
      _vertices.push_back({quad.place - x - y, {0, 1}});
      _vertices.push_back({quad.place + x - y, {1, 1}});
      _vertices.push_back({quad.place + x + y, {1, 0}});
      _vertices.push_back({quad.place - x + y, {0, 0}});
    }
    glClear(GL_COLOR_BUFFER_BIT);
    glBindVertexArray(_arrays);
    glBindBuffer(GL_ARRAY_BUFFER, _buffers[0]);
    glBufferData(GL_ARRAY_BUFFER, long(_vertices.size() * sizeof(DrawVertex)), _vertices.data(),
                 GL_STREAM_DRAW);
    glDrawElements(GL_TRIANGLES, Sprites * 6, GL_UNSIGNED_INT, nullptr);
    glFinish();
  }

 private:
  unsigned _arrays = 0, _buffers[2];
  std::vector<DrawVertex> _vertices;
};

}  // namespace

int main() {
  Window window({.headless = true, .headlessWidth = Width, .headlessHeight = Height});
  Renderer renderer;
  World world;
  ScreenFit::SetCurrent(ScreenFit(window.Size()));
  Texture texture(64, 64, Texture::Filter::Mipmapped);
  texture.Write(0, 0, 64, 64, std::vector<uint32_t>(64 * 64, 0x80402010).data());
  const float half = Size * ScreenFit::PixelsPerUnit / 2;
  const Picture picture{.texture = &texture,
                        .uv = {{0, 1}, {1, 0}},
                        .drawn = {{-half, -half}, {half, half}},
                        .box = {{-half, -half}, {half, half}}};

  Scene& scene = world.Scenes().Permanent();
  scene.AddRoot("camera").Add<Camera>();
  std::mt19937 dice(1);
  std::uniform_real_distribution<float> across(-4, 4), up(-9, 9), angle(0, 360);
  std::vector<Quad> quads;
  for (int i = 0; i < Sprites; ++i) {
    quads.push_back({{across(dice), up(dice)}, angle(dice)});
    SceneObject& object = scene.AddRoot("sprite");
    object.SetPosition(quads.back().place);
    object.SetAngle(quads.back().angle);
    object.Add<SpriteRenderer>(&picture, i % Layers);
  }

  SceneRenderer sprites;
  DrawList list;
  BareLoop bare;
  Compare(
      "10,000 sprites in 64 layers",
      [&] {
        list.Clear();
        sprites.Draw(list);
        renderer.Draw(list, Width, Height);
        glFinish();
      },
      [&] { bare.Draw(quads); });
}
