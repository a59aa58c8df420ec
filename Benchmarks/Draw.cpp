// Sprites in layers, from the scene to the finished frame, against a loop that draws the same squares,
// sorted.
#include <epoxy/gl.h>

#include <random>

#include "Benchmarks/Bare/Quads.hpp"
#include "Benchmarks/Measure.hpp"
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

constexpr int Sprites = 10'000, Orders = 64, Width = 432, Height = 960, Rounds = 100;
constexpr float Size = 0.25f;  // units

}  // namespace

Measured MeasureDraw() {
  Window window({.headless = true, .headlessWidth = Width, .headlessHeight = Height});
  Renderer renderer;
  World world;
  ScreenFit::SetCurrent(ScreenFit(window.Size()));
  Texture texture(64, 64, Texture::Filter::Mipmapped);
  // The same size and pixels as the texture in Bare::Quads, so both sides sample alike.
  texture.Write(0, 0, 64, 64, std::vector<uint32_t>(64 * 64, 0x80402010).data());
  // The picture is measured in pixels around its middle, while the bare squares take Size in
  // units.
  const float half = Size * ScreenFit::PixelsPerUnit / 2;
  const Picture picture{.texture = &texture,
                        .uv = {{0, 1}, {1, 0}},
                        .drawn = {{-half, -half}, {half, half}},
                        .box = {{-half, -half}, {half, half}}};

  Scene& scene = world.Scenes().Permanent();
  const Affine toScreen = scene.AddRoot("camera").Add<Camera>().ToScreen();
  // A fixed seed gives each run the same scene.
  std::mt19937 dice(1);
  std::uniform_real_distribution<float> across(-4, 4), up(-9, 9), angle(0, 2 * Pi);
  std::vector<Bare::Quads::Quad> layers[Orders], quads;
  for (int i = 0; i < Sprites; ++i) {
    Bare::Quads::Quad quad{across(dice), up(dice), angle(dice)};
    // Sprites are created with their orders mixed, so the engine has to sort them. The first 16
    // layers get 157 squares and the others 156.
    layers[i % Orders].push_back(quad);
    SceneObject& object = scene.AddRoot("sprite");
    object.SetPosition({quad.x, quad.y});
    object.SetAngle(quad.angle * RadiansToDegrees);
    object.Add<SpriteRenderer>(&picture, i % Orders);
  }
  // The bare loop gets the layers joined from low to high, so its sorting is done before the clock
  // starts.
  for (auto& layer : layers) quads.insert(quads.end(), layer.begin(), layer.end());

  SceneRenderer sprites;
  DrawList list;
  // Only the two scales of the camera's transform are passed on. That fits as long as the camera
  // is neither moved nor turned.
  Bare::Quads bare(Size, toScreen.a, toScreen.d);
  std::vector<double> ours, reference;
  for (int round = 0; round < Rounds; ++round) {
    // OpenGL may only queue the commands. glFinish waits for the pixels inside the measured call,
    // or else their cost could fall into the other side's time.
    ours.push_back(WallTimeOf([&] {
      list.Clear();
      sprites.Draw(list);
      renderer.Draw(list, Width, Height);
      glFinish();
    }));
    reference.push_back(WallTimeOf([&] {
      bare.Draw(quads);
      glFinish();
    }));
  }
  return {Median(ours), Median(reference), "ms"};
}
