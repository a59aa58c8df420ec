#include "Engine/Graphics/Renderer.hpp"

#include <gmock/gmock.h>

#include <optional>

#include "Engine/App/Window.hpp"
#include "Engine/Graphics/DrawList.hpp"
#include "Engine/Graphics/Material.hpp"
#include "Engine/Graphics/Texture.hpp"

namespace Engine {
namespace {

constexpr uint32_t Red = 0xFF0000FF, Blue = 0xFFFF0000, HalfRed = 0x80000080, Black = 0xFF000000;

void Paint(DrawList& list, const Texture* texture, const Material* material, Bounds place,
          uint32_t color = ~0u) {
  list.Quad(texture, material,
            {{place.min, {0, 1}, color},
             {{place.max.x, place.min.y}, {1, 1}, color},
             {place.max, {1, 0}, color},
             {{place.min.x, place.max.y}, {0, 0}, color}});
}

constexpr Bounds All{{-1, -1}, {1, 1}};

class RendererTest : public testing::Test {
 protected:
  // The middle of a picture that shows one texel with this material and colour.
  uint32_t Shaded(uint32_t texel, const Material& material, uint32_t tint) {
    Texture texture(1, 1);
    texture.Write(0, 0, 1, 1, &texel);
    DrawList list;
    Paint(list, &texture, &material, All, tint);
    return renderer->DrawImage(list, 4, 4).At(2, 2);
  }

  Window window{{.headless = true, .headlessWidth = 16, .headlessHeight = 16}};
  std::optional<Renderer> renderer{std::in_place};
};

TEST_F(RendererTest, MaterialsColourTheirTexels) {
  Material hit("HitEffect"), resting("HitEffect"), active("Active");
  hit.SetNumber("_HitEffectBlend", 1);
  active.SetNumber("_GradBlend", 1);
  const Material body("Body"), plain("Plain"), glow("Plain", Material::Blend::Add);
  constexpr uint32_t WhiteHot = 0xFFE0F7FF;
  struct Case {
    const char* what;
    const Material& material;
    uint32_t texel, tint, expected;
  };
  for (const Case& test : std::initializer_list<Case>{
           {"tinted", plain, 0xFFFFFFFF, Red, Red},
           {"faded once, not twice", plain, HalfRed, 0x80FFFFFF, 0xFF000040},
           {"a body at rest", body, Red, 0xFFFFFF00, Red},
           {"a body that flashes", body, Red, 0xFFFFFFFF, WhiteHot},
           {"the dark lines of a body that flashes", body, Black, 0xFFFFFFFF, Black},
           {"a body that fades", body, Red, 0x80FFFF00, 0xFF000080},
           {"an empty place of a body that flashes", body, 0, 0xFFFFFFFF, Black},
           {"no hit", resting, Red, ~0u, Red},
           {"hit", hit, Red, ~0u, WhiteHot},
           {"added", glow, HalfRed, ~0u, 0xFF000080},
       }) {
    EXPECT_EQ(Shaded(test.texel, test.material, test.tint), test.expected) << test.what;
  }
  EXPECT_NE(Shaded(Red, active, ~0u), Red);
  EXPECT_THROW(Material("Plian"), std::invalid_argument);
}

TEST_F(RendererTest, LaterOnesLieAboveAndClipsHold) {
  DrawList list;
  Paint(list, nullptr, nullptr, All, Red);
  list.PushClip({{0, 0}, {1, 1}});  // the upper right quarter
  Paint(list, nullptr, nullptr, All, Blue);
  list.PopClip();
  Image image = renderer->DrawImage(list, 8, 8);
  EXPECT_EQ(image.At(4, 3), Blue);
  EXPECT_EQ(image.At(3, 3), Red);
  EXPECT_EQ(image.At(4, 4), Red);
}

TEST_F(RendererTest, ShrunkPicturesAreNeitherGreyNorRough) {
  // Lines of 5 pixels, as wide as the outline of a figure, at 0.4 of their size.
  std::vector<uint32_t> pixels;
  for (int i = 0; i < 400 * 400; ++i) pixels.push_back(i % 400 / 5 % 2 ? ~0u : Black);
  Texture texture(400, 400, Texture::Filter::Mipmapped);
  texture.Write(0, 0, 400, 400, pixels.data());
  DrawList list;
  Paint(list, &texture, nullptr, All);
  Image image = renderer->DrawImage(list, 160, 160);
  for (int x = 20; x < 140; x += 4) {
    EXPECT_LT(image.At(x, 80) & 255, 50u) << x;       // lines of 2 pixels: dark,
    EXPECT_GT(image.At(x + 2, 80) & 255, 205u) << x;  // and light
  }
}

TEST_F(RendererTest, PreparedTexturesAreTakenOverInSteps) {
  Texture texture(2, 2);
  texture.Write(0, 0, 2, 1, std::vector<uint32_t>(2, Red).data());
  texture.Write(0, 1, 2, 1, std::vector<uint32_t>(2, Blue).data());
  texture.Prepare();
  DrawList nothing, list;
  renderer->Draw(nothing, 8, 2);
  EXPECT_FALSE(texture.IsPrepared());
  renderer->Draw(nothing, 8, 2);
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
  renderer.reset();
  texture.Write(1, 0, 1, 1, &Blue);
  renderer.emplace();
  Image image = renderer->DrawImage(list, 8, 2);
  EXPECT_EQ(image.At(0, 0), Red);
  EXPECT_EQ(image.At(7, 0), Blue);
}

}  // namespace
}  // namespace Engine
