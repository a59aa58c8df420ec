/*
 * Checks what a draw list holds before a renderer sees it: the vertices of stretched or tiled
 * pictures, the calls they are gathered in and the clips those calls refer to. Pictures go in by
 * Draw, DrawSized or Quad, and the tests read the results back from the list. Clips, opacity and
 * view are state of the list and affect what is drawn after them.
 */
#include "Engine/Graphics/DrawList.hpp"

#include <gmock/gmock.h>

#include "Engine/Graphics/Material.hpp"
#include "Engine/Graphics/Picture.hpp"
#include "Engine/Graphics/Texture.hpp"

namespace Engine {
namespace {

using testing::ElementsAre;

// 100 x 100 pixels with its pivot in the middle and an empty margin of 10, on a texture of its size.
Picture Framed(Picture::Edges slice = {}) {
  return {.name = "framed",
          .uv = {{0.1f, 0.9f}, {0.9f, 0.1f}},
          .drawn = {{-40, -40}, {40, 40}},
          .box = {{-50, -50}, {50, 50}},
          .slice = slice};
}

// Where the quads of one row begin and end, and which part of the texture they show.
std::vector<std::array<float, 4>> Row(const DrawList& list, float lower) {
  std::vector<std::array<float, 4>> row;
  // A quad is four vertices in a row, and the first and third are opposite corners, which give
  // both its ends. Rounding makes the exact comparison with the expected numbers possible.
  for (size_t i = 0; i < list.Vertices().size(); i += 4) {
    const DrawVertex &a = list.Vertices()[i], &b = list.Vertices()[i + 2];
    if (std::abs(a.position.y - lower) < 1e-3f)
      row.push_back({std::round(a.position.x), std::round(b.position.x), std::round(a.uv.x * 100) / 100,
                     std::round(b.uv.x * 100) / 100});
  }
  return row;
}

using Quad = std::array<float, 4>;

TEST(DrawListTest, CornersKeepTheirSizeUntilThereIsNoRoom) {
  Picture picture = Framed({.left = 20, .top = 30, .right = 20, .bottom = 30});
  DrawList list;
  list.DrawSized(picture, {}, {{0, 0}, {300, 200}}, 1);
  EXPECT_THAT(Row(list, 10),
              ElementsAre(Quad{10, 20, .1f, .2f}, Quad{20, 280, .2f, .8f}, Quad{280, 290, .8f, .9f}));

  list.Clear();
  // The corners want 30 + 30 pixels and get 30, so they shrink by half both ways: the margin of 10
  // becomes 5, and the left corner ends at 10 instead of 20.
  list.DrawSized(picture, {}, {{0, 0}, {300, 30}}, 1);  // half as high as its corners
  EXPECT_THAT(Row(list, 5),
              ElementsAre(Quad{5, 10, .1f, .2f}, Quad{10, 290, .2f, .8f}, Quad{290, 295, .8f, .9f}));
}

TEST(DrawListTest, CornersThatMeetLeaveNoHole) {
  DrawList list;
  // 50 + 50 leaves the picture no middle, so the gap is filled by stretching the single column at
  // 0.5.
  list.DrawSized(Framed({.left = 50, .right = 50}), {}, {{0, 0}, {200, 100}}, 1);
  EXPECT_THAT(Row(list, 10),
              ElementsAre(Quad{10, 50, .1f, .5f}, Quad{50, 150, .5f, .5f}, Quad{150, 190, .5f, .9f}));
}

TEST(DrawListTest, TilesRepeatBetweenTheCornersAndTheLastIsCut) {
  DrawList list;
  // Between the corners lie 190 - 40 = 150 pixels and a tile is 60 wide: two whole ones and a
  // half, which stops at 0.2 + 0.3 = 0.5 of the texture.
  list.DrawSized(Framed({.left = 20, .right = 20}), {}, {{0, 0}, {190, 100}}, 1, {}, nullptr, Fill::Tile);
  EXPECT_THAT(Row(list, 10),
              ElementsAre(Quad{10, 20, .1f, .2f}, Quad{20, 80, .2f, .8f}, Quad{80, 140, .2f, .8f},
                          Quad{140, 170, .2f, .5f}, Quad{170, 180, .8f, .9f}));
}

TEST(DrawListTest, NeighboursAlikeShareACall) {
  DrawList list;
  Texture texture(1, 1);
  Picture plain = Framed(), other = Framed();
  other.texture = &texture;
  list.Draw(plain, {}, 0.01f);
  list.Draw(plain, {}, 0.01f, {}, Material::Plain().get());
  list.Draw(other, {}, 1);
  list.Draw(other, {}, 1, {}, Material::Glow().get());
  list.Draw(other, {}, 1, {1, 1, 1, 0});  // nobody sees it
  list.PushClip({{0, 0}, {1, 1}});
  list.Draw(other, {}, 1, {}, Material::Glow().get());
  std::vector<uint32_t> counts;
  for (auto& call : list.Calls()) counts.push_back(call.indexCount);
  // The first two share a call because passing no material counts as the plain one; a new texture,
  // material or clip starts another.
  EXPECT_THAT(counts, ElementsAre(12, 6, 6, 6));
}

// What lies beneath a page that fills the window isn't drawn, and what is seen beside or through it is.
TEST(DrawListTest, AnOpaqueFillTakesAwayWhatItHides) {
  const Bounds screen{{-1, -1}, {1, 1}}, left{{-1, -1}, {0, 1}};
  const Texture texture(1, 1);
  struct Case {
    const char* what;
    Bounds clip, fill;
    uint32_t color;
    const Texture* texture;
    float opacity, angle;
    size_t calls;  // of two earlier ones, on the left and everywhere, and the fill
  };
  for (const Case& test : std::initializer_list<Case>{
           {"a page", screen, {{-2, -1}, {2, 1}}, ~0u, nullptr, 1, 0, 1},
           {"a page in its column", left, screen, ~0u, nullptr, 1, 0, 2},
           {"a panel", screen, {{-1, -1}, {1, 0.9f}}, ~0u, nullptr, 1, 0, 3},
           {"a dim", screen, screen, 0xF0FFFFFF, nullptr, 1, 0, 3},
           {"a page that fades in", screen, screen, ~0u, nullptr, 0.9f, 0, 3},
           {"a picture", screen, screen, ~0u, &texture, 1, 0, 3},
           {"a fill that turns", screen, {{-1.2f, -1.2f}, {1.2f, 1.2f}}, ~0u, nullptr, 1, 45, 3},
       }) {
    DrawList list;
    // Neighbouring draws have different clips, so none joins the call before it and the count
    // shows how many were taken away.
    list.PushClip(left);
    list.Draw(Framed(), {}, 0.01f);
    list.PopClip();
    list.Draw(Framed(), {}, 0.01f);
    list.PushClip(test.clip);
    list.SetOpacity(test.opacity);
    // Turned by 45 degrees, the square of half width 1.2 reaches only 1.7 along the axes, while
    // covering a screen corner needs 1 + 1 = 2.
    const Affine place = Affine::Make({}, test.angle, {1, 1});
    const auto [a, b, c, d] = test.fill.Corners();
    list.Quad(test.texture, nullptr,
              {{place.Point(a), {}, test.color},
               {place.Point(b), {}, test.color},
               {place.Point(c), {}, test.color},
               {place.Point(d), {}, test.color}});
    EXPECT_EQ(list.Calls().size(), test.calls) << test.what;
    EXPECT_EQ(list.Calls().back().indexCount, 6u) << test.what;
  }
}

TEST(DrawListTest, ClipsLieInsideEachOther) {
  DrawList list;
  list.SetView({0.01f, 0, 0, 0.01f, -1, -1});
  list.PushClip({{0, 0}, {100, 100}});
  list.PushClip({{50, 50}, {300, 60}});
  list.Draw(Framed(), {}, 1);
  list.PopClip();
  list.Draw(Framed(), {}, 1);
  ASSERT_EQ(list.Calls().size(), 2u);
  // The outer clip cuts 300 to 100, which the view maps to 100 * 0.01 - 1 = 0.
  const Bounds& inner = list.Clips()[size_t(list.Calls()[0].clip)];
  EXPECT_NEAR(inner.min.x, -0.5f, 1e-5f);
  EXPECT_NEAR(inner.max.x, 0, 1e-5f);
  EXPECT_NEAR(inner.max.y, -0.4f, 1e-5f);
  EXPECT_EQ(list.Calls()[1].clip, 0);
}

}  // namespace
}  // namespace Engine
