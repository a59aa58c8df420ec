/*
 * Draws small lists with a real renderer on a headless window and compares single pixels with
 * expected colours. Paint or a scene fills a DrawList, DrawImage turns it into an Image, and At
 * reads that with the first row at the top. The fixture's renderer can be replaced by one with or
 * without a graphics card, and some tests demand the same of both. Texels are premultiplied by
 * their alpha; tints aren't.
 */
#include "Engine/Graphics/Renderer.hpp"

#include <epoxy/gl.h>
#include <fmt/format.h>
#include <gmock/gmock.h>

#include <deque>
#include <optional>

#include "Engine/App/Window.hpp"
#include "Engine/Graphics/Camera.hpp"
#include "Engine/Graphics/DrawList.hpp"
#include "Engine/Graphics/Material.hpp"
#include "Engine/Graphics/MaterialShaders.hpp"
#include "Engine/Graphics/RenderTexture.hpp"
#include "Engine/Graphics/SpriteGlow.hpp"
#include "Engine/Graphics/SpriteRenderer.hpp"
#include "Engine/UI/Build.hpp"
#include "Engine/World/World.hpp"

namespace Engine {
namespace {

// Packed as alpha, blue, green and red from the highest byte down, while Color::Hex takes red
// first.
constexpr uint32_t Red = 0xFF0000FF, Blue = 0xFFFF0000, HalfRed = 0x80000080, Black = 0xFF000000;

void Paint(DrawList& list, const Texture* texture, const Material* material, Bounds place,
           uint32_t color = ~0u) {
  // The lower corners get 1 and the upper ones 0 as their vertical texture coordinate, so the
  // first row written to a texture shows at the top.
  list.Quad(texture, material,
            {{place.min, {0, 1}, color},
             {{place.max.x, place.min.y}, {1, 1}, color},
             {place.max, {1, 0}, color},
             {{place.min.x, place.max.y}, {0, 0}, color}});
}

constexpr Bounds All{{-1, -1}, {1, 1}};

class RendererTest : public testing::Test {
 protected:
  // The middle of a picture that shows one texel with this material and colour, alone and in a shared call.
  uint32_t Shaded(uint32_t texel, const Material& material, uint32_t tint) {
    Texture texture(1, 1);
    texture.Write(0, 0, 1, 1, &texel);
    DrawList list;
    Paint(list, &texture, &material, All, tint);
    const uint32_t alone = renderer->DrawImage(list, 4, 4).At(2, 2);
    // A second quad in the lower left corner, without texture or material, joins the list without
    // touching the pixel at 2, 2, whose colour must stay the same.
    Paint(list, nullptr, nullptr, {{-1, -1}, {-0.5f, -0.5f}});
    EXPECT_EQ(renderer->DrawImage(list, 4, 4).At(2, 2), alone) << material.Shader();
    return alone;
  }

  // Declared before the renderer, so that it is there when the renderer is built and until it is
  // destroyed.
  Window window{{.headless = true, .headlessWidth = 16, .headlessHeight = 16}};
  std::optional<Renderer> renderer{std::in_place, true};
};

TEST_F(RendererTest, MaterialsColourTheirTexels) {
  Material hit("HitEffect"), resting("HitEffect"), active("Active");
  hit.SetNumber("_HitEffectBlend", 1);
  active.SetNumber("_GradBlend", 1);
  const Material body("Body"), plain("Plain"), glow("Plain", Material::Blend::Add);
  constexpr uint32_t LitRed = 0xFF4F57FF;  // paler, and still red
  struct Case {
    const char* what;
    const Material& material;
    uint32_t texel, tint, expected;
  };
  // The tint's alpha fades, and for a body its red byte isn't a colour but the strength of the
  // flash: 0x00 leaves the texel alone, 0xFF lights it. Fading half red by half gives 0x80 * 0x80
  // / 0xFF = 0x40; doing it twice would give 0x20. An empty texel stays empty even in a flash, so
  // the black background shows.
  for (const Case& test : std::initializer_list<Case>{
           {"tinted", plain, 0xFFFFFFFF, Red, Red},
           {"faded once, not twice", plain, HalfRed, 0x80FFFFFF, 0xFF000040},
           {"a body at rest", body, Red, 0xFFFFFF00, Red},
           {"a body that flashes", body, Red, 0xFFFFFFFF, LitRed},
           {"the dark lines of a body that flashes", body, Black, 0xFFFFFFFF, Black},
           {"a body that fades", body, Red, 0x80FFFF00, 0xFF000080},
           {"an empty place of a body that flashes", body, 0, 0xFFFFFFFF, Black},
           {"no hit", resting, Red, ~0u, Red},
           {"hit", hit, Red, ~0u, LitRed},
           {"added", glow, HalfRed, ~0u, 0xFF000080},
       }) {
    EXPECT_EQ(Shaded(test.texel, test.material, test.tint), test.expected) << test.what;
  }
  EXPECT_NE(Shaded(Red, active, ~0u), Red);
  EXPECT_THROW(Material("Plian"), std::invalid_argument);
}

// Without a graphics card the driver draws into a window by other code than into an image.
TEST_F(RendererTest, TheWindowShowsWhatAnImageShows) {
  // Half transparent, so that the background takes part and differences in blending show.
  constexpr uint32_t Tint = 0x80C08040;
  constexpr int Size = 16;
  Texture white(1, 1);
  white.Write(0, 0, 1, 1, std::vector<uint32_t>{~0u}.data());
  const std::initializer_list<const Texture*> textures{nullptr, &white};
  renderer->Background = Color::Hex(0x406080);
  for (const MaterialShader& shader : MaterialShaders())
    for (const Texture* texture : textures) {
      const Material material(shader.name);
      DrawList list;
      Paint(list, texture, &material, All, Tint);
      // The very first picture in a window is right whatever the driver does.
      const uint32_t image = renderer->DrawImage(list, Size, Size).At(Size / 2, Size / 2);
      renderer->Draw(list, Size, Size);
      uint32_t shown = 0;
      glReadPixels(Size / 2, Size / 2, 1, 1, GL_RGBA, GL_UNSIGNED_BYTE, &shown);
      // Compared as text so that a failure prints both colours in hexadecimal.
      EXPECT_EQ(fmt::format("{:08X}", shown), fmt::format("{:08X}", image))
          << shader.name << (texture ? " with a texture" : "");
    }
}

TEST_F(RendererTest, CallsShareSeveralTextures) {
  constexpr int Count = 10;
  // The list is given pointers to the textures, and a deque doesn't move its elements when it
  // grows at the end.
  std::deque<Texture> textures;
  DrawList list;
  for (int i = 0; i < Count; ++i) {
    const uint32_t color = Black + uint32_t(i);
    textures.emplace_back(1, 1).Write(0, 0, 1, 1, &color);
    const float left = -1 + 2.0f * float(i) / Count;
    Paint(list, &textures.back(), nullptr, {{left, -1}, {left + 2.0f / Count, 1}});
  }
  // Ten textures don't fit in one call but do in two; with both flags off, each texture needs its
  // own.
  EXPECT_EQ(Batches(list).calls.size(), 2u);
  EXPECT_EQ(Batches(list, false, false).calls.size(), size_t(Count));
  for (bool hasGraphicsCard : {false, true}) {
    renderer.reset();
    renderer.emplace(hasGraphicsCard);
    const Image image = renderer->DrawImage(list, Count, 1);
    for (int i = 0; i < Count; ++i) EXPECT_EQ(image.At(i, 0), Black + uint32_t(i));
  }
}

TEST_F(RendererTest, LaterOnesLieAboveAndClipsHold) {
  DrawList list;
  Paint(list, nullptr, nullptr, All, Red);
  list.PushClip({{0, 0}, {1, 1}});  // the upper right quarter
  Paint(list, nullptr, nullptr, All, Blue);
  list.PopClip();
  Image image = renderer->DrawImage(list, 8, 8);
  // The three pixels touch the clip's corner from inside, from the left and from below, so a clip
  // that is off by one pixel fails.
  EXPECT_EQ(image.At(4, 3), Blue);
  EXPECT_EQ(image.At(3, 3), Red);
  EXPECT_EQ(image.At(4, 4), Red);
}

TEST_F(RendererTest, ShrunkPicturesAreNeitherGreyNorRough) {
  // Lines of 5 pixels, as wide as the outline of a figure, at 0.4 of their size.
  std::vector<uint32_t> pixels;
  // The stripes run downwards, dark first. Pixel 20 starts at texel 20 / 0.4 = 50, where 50 / 5 =
  // 10 is even and so dark; pixel 22 starts at 55, which gives 11 and is light.
  for (int i = 0; i < 400 * 400; ++i) pixels.push_back(i % 400 / 5 % 2 ? ~0u : Black);
  Texture texture(400, 400, Texture::Filter::Mipmapped);
  texture.Write(0, 0, 400, 400, pixels.data());
  DrawList list;
  Paint(list, &texture, nullptr, All);
  for (bool hasGraphicsCard : {true, false}) {
    renderer.reset();
    renderer.emplace(hasGraphicsCard);
    Image image = renderer->DrawImage(list, 160, 160);
    for (int x = 20; x < 140; x += 4) {
      EXPECT_LT(image.At(x, 80) & 255, 50u) << x;       // lines of 2 pixels: dark,
      EXPECT_GT(image.At(x + 2, 80) & 255, 205u) << x;  // and light
    }
  }
}

TEST_F(RendererTest, TheProcessorLooksForSmallerCopiesWhereverTheyShow) {
  renderer.reset();
  renderer.emplace(false);
  constexpr int Size = 128, Screen = 64;
  std::vector<uint32_t> lines;
  for (int i = 0; i < Size * Size; ++i) lines.push_back(i % 2 ? ~0u : Black);
  Texture texture(Size, Size, Texture::Filter::Mipmapped), withoutCopies(Size, Size);
  for (Texture* each : {&texture, &withoutCopies}) each->Write(0, 0, Size, Size, lines.data());
  constexpr float Large = 2.2f, Small = 2.5f;  // texels a pixel
  for (float degrees : {0.0f, 45.0f}) {
    auto drawn = [&](const Texture& shown, std::initializer_list<float> oneAboveTheOther) {
      DrawList list;
      list.SetView(Affine::Make({}, degrees, {1, 1}));
      // With 2.2 texels a pixel the picture is 128 / 2.2 = 58.2 pixels wide and with 2.5 it is
      // 51.2, so the large one covers the small one when it is drawn later.
      for (float texels : oneAboveTheOther)
        Paint(list, &shown, nullptr, Bounds::Around({}, Vec2{2, 2} * (Size / texels / Screen)));
      return renderer->DrawImage(list, Screen, Screen).pixels;
    };
    // Lines one texel wide come out differently from a smaller copy, so a difference shows that
    // one was used.
    EXPECT_NE(drawn(texture, {Large, Small}), drawn(withoutCopies, {Large, Small})) << degrees;
    // Above a small one, the large one joins its call, where the driver looks for a copy: it must find none.
    EXPECT_EQ(drawn(texture, {Large}), drawn(texture, {Small, Large})) << degrees;
  }
}

TEST_F(RendererTest, PreparedTexturesAreTakenOverInSteps) {
  Texture texture(2, 2);
  texture.Write(0, 0, 2, 1, std::vector<uint32_t>(2, Red).data());
  texture.Write(0, 1, 2, 1, std::vector<uint32_t>(2, Blue).data());
  texture.Prepare();
  DrawList list;
  // Even an empty argument lets a call do part of the work, so that preparing can't stall; this
  // texture takes two calls.
  renderer->PrepareTextures({});  // however late it is
  EXPECT_FALSE(texture.IsPrepared());
  renderer->PrepareTextures({});
  EXPECT_TRUE(texture.IsPrepared());
  Paint(list, &texture, nullptr, All);
  Image image = renderer->DrawImage(list, 2, 2);
  EXPECT_EQ(image.At(0, 0), Red);
  EXPECT_EQ(image.At(0, 1), Blue);
}

TEST_F(RendererTest, TexturesTakeChangesAndOutliveTheRenderer) {
  Texture texture(2, 1);
  texture.Write(0, 0, 1, 1, &Red);
  DrawList list;
  Paint(list, &texture, nullptr, All);
  EXPECT_EQ(renderer->DrawImage(list, 8, 2).At(0, 0), Red);
  // The texture is changed while the fixture has no renderer; the next one has to get both texels
  // from what the texture itself keeps.
  renderer.reset();
  texture.Write(1, 0, 1, 1, &Blue);
  renderer.emplace();
  Image image = renderer->DrawImage(list, 8, 2);
  EXPECT_EQ(image.At(0, 0), Red);
  EXPECT_EQ(image.At(7, 0), Blue);
}

TEST_F(RendererTest, MaterialsOnInterfacePicturesKnowThePlaceInTheirPicture) {
  World world;
  Texture atlas(64, 1);
  atlas.Write(0, 0, 64, 1, std::vector<uint32_t>(64, Red).data());
  const Bounds box = Bounds::Around({}, {2, 2});
  // The picture is a small piece of its atlas, so a material that took the texture coordinates 0.8
  // to 0.9 for the place in the picture would put its effect in the wrong spot.
  const Picture corner{.texture = &atlas, .uv = {{0.8f, 1}, {0.9f, 0}}, .drawn = box, .box = box};
  UIPicture& picture = AddShade(world.Scenes().Permanent().AddRoot("window"), {}).Show(&corner).Size({2, 2});
  auto drawn = [&](const char* shader, const char* number, float value) {
    picture.SetMaterial(std::make_shared<Material>(shader)).GetMaterial()->SetNumber(number, value);
    DrawList list;
    picture.Draw(list, {});
    return renderer->DrawImage(list, 32, 32);
  };
  auto red = [](const Image& image) { return std::ranges::count(image.pixels, Red); };
  // Red weighs 0.299 in grey: 0.299 * 255 = 76, read here from the green byte.
  EXPECT_NEAR(drawn("GreyScaleUI", "_GrayscaleAmount", 1).At(9, 9) >> 8 & 255, 76, 1);
  // The shine starts and ends outside the picture: at -0.3 and 1.3 nothing of it shows, and at 0.5
  // it lies on the middle but not on the left edge.
  EXPECT_EQ(red(drawn("Shine", "_ShineProgress", -0.3f)), 32 * 32);
  EXPECT_EQ(red(drawn("Shine", "_ShineProgress", 1.3f)), 32 * 32);
  Image shining = drawn("Shine", "_ShineProgress", 0.5f);
  EXPECT_NE(shining.At(16, 16), Red);
  EXPECT_EQ(shining.At(0, 16), Red);
  EXPECT_EQ(red(drawn("Erosion", "_Reveal", 0)), 32 * 32);
  EXPECT_THAT(red(drawn("Erosion", "_Reveal", 0.5f)), testing::AllOf(testing::Gt(200), testing::Lt(800)));
  // _Reveal tells how much is gone: 0 leaves all 1024 pixels and 1 leaves none.
  EXPECT_EQ(std::ranges::count(drawn("Erosion", "_Reveal", 1).pixels, Black), 32 * 32);
}

TEST_F(RendererTest, AGlowSurroundsItsLayerExceptWhereAnOccluderStands) {
  const SpriteGlowSettings settings{.glowLayer = LayerMask(1 << 1),
                                    .occluderLayer = LayerMask(1 << 2),
                                    .currentColor = Color::Hex(0x00FF00),
                                    .intensity = 10,
                                    .blurOffsetPixels = 150,
                                    .downsample = 1};
  World world;
  const Bounds unit = Bounds::Around({}, {120, 120});
  const Picture square{.uv = All, .drawn = unit, .box = unit};
  SceneObject& rig = world.Scenes().Permanent().AddRoot("rig");
  rig.Add<Camera>();
  rig.Add<SpriteGlowOccludedFeature>(settings, 1);
  for (int layer : {1, 2}) {  // what glows in the middle, the occluder right of it
    SceneObject& part = rig.AddChild("part");
    part.SetLayer(layer);
    part.SetLocalPosition({float(layer - 1), 0});
    part.Add<SpriteRenderer>(&square).SetColor(Color::Hex(layer == 1 ? 0xFF0000 : 0x0000FF));
  }
  world.Frame();

  DrawList list;
  list.SetPixels({64, 64});
  // A world unit is half a screen unit, or 16 pixels: the glowing square covers pixels 24 to 39
  // and the occluder 40 to 55. Pixel 23 is the first outside the glowing square, 40 the first on
  // the occluder, and 8 lies a whole unit away, where no glow is left.
  list.SetView(Affine{0.5f, 0, 0, 0.5f, 0, 0});
  SceneRenderer().Draw(list, Bounds::Around({}, {4, 4}), LayerMask::Everything());
  Image image = renderer->DrawImage(list, 64, 64);
  EXPECT_EQ(image.At(32, 32), Red);
  EXPECT_GT(image.At(23, 32) >> 8 & 0xFF, 0x80u);
  EXPECT_EQ(image.At(40, 32), Blue);
  EXPECT_EQ(image.At(8, 32), Black);
}

TEST_F(RendererTest, ASecondCameraDrawsItsLayersIntoATextureThatKeepsThem) {
  World world;
  const Bounds unit = Bounds::Around({}, {120, 120});
  const Picture square{.uv = All, .drawn = unit, .box = unit};
  SceneObject& rig = world.Scenes().Permanent().AddRoot("rig");
  rig.SetPosition({500, 500});
  for (int layer : {0, 1}) {  // red in the upper left corner, blue in the lower right
    SceneObject& part = rig.AddChild("part");
    part.SetLayer(layer);
    part.SetLocalPosition(Vec2{-0.5f, 0.5f} * (layer == 0 ? 1.0f : -1.0f));
    part.Add<SpriteRenderer>(&square).SetColor(Color::Hex(layer == 0 ? 0xFF0000 : 0x0000FF));
  }
  RenderTexture all(8, 8), first(8, 8, Texture::Filter::Mipmapped);
  auto& camera = rig.Add<TextureCamera>(2.0f);
  camera.Render(all);
  const uint64_t before = all.Picture().texture->Revision();
  camera.Render(all);
  EXPECT_EQ(all.Picture().texture->Revision(), before) << "an equal picture isn't drawn again";
  // Bit 0 alone, so the blue part on layer 1 is left out and its place stays transparent; the
  // green background shows there later.
  camera.Layers = LayerMask(1);
  camera.Render(first);
  // The objects are gone before DrawImage is called, so both textures must keep what the camera
  // saw.
  rig.Destroy();
  world.Frame();

  renderer->Background = Color::Hex(0x00FF00);
  auto shown = [&](const RenderTexture& texture) {
    DrawList list;
    list.DrawSized(texture.Picture(), {}, All, 1);
    Image image = renderer->DrawImage(list, 8, 8);
    return std::pair(image.At(1, 1), image.At(6, 6));
  };
  EXPECT_EQ(shown(all), std::pair(Red, Blue));
  EXPECT_EQ(shown(first), std::pair(Red, 0xFF00FF00));
}

}  // namespace
}  // namespace Engine
