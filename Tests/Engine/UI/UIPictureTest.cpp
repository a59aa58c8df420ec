/*
 * Checks the shapes that UIPicture draws for its ways of filling. A picture is drawn into a
 * DrawList without any window, and Draw reduces the triangles to their total area and their
 * bounds. Places are relative to the picture's centre with y upwards, so a picture of 200 x 100
 * reaches from (-100, -50) to (100, 50).
 */
#include "Engine/UI/UIPicture.hpp"

#include "Engine/Graphics/DrawList.hpp"
#include "UITest.hpp"

namespace Engine {
namespace {

class UIPictureTest : public UITest {
 protected:
  struct Drawn {
    Bounds bounds;
    float area = 0;
  };
  // Adds up the triangles one by one, so a spot covered twice counts twice and shows up as too
  // large an area. When nothing is drawn, the area stays 0 and the bounds stay as they were
  // created.
  static Drawn Draw(UIPicture& picture) {
    DrawList list;
    picture.Draw(list, {});
    Drawn drawn;
    for (size_t i = 0; i < list.Indices().size(); i += 3) {
      Vec2 a = list.Vertices()[list.Indices()[i]].position;
      Vec2 b = list.Vertices()[list.Indices()[i + 1]].position - a;
      Vec2 c = list.Vertices()[list.Indices()[i + 2]].position - a;
      // Half the cross product of two sides; the absolute value makes the winding irrelevant. With
      // sides (60, 0) and (0, 100) it is 3000, and two such triangles are the 6000 of a filling of
      // 0.3.
      drawn.area += std::abs(b.x * c.y - b.y * c.x) / 2;
      // b and c are relative to a, so a is added back to get the corners.
      for (Vec2 corner : {a, a + b, a + c}) drawn.bounds.Add(corner);
    }
    return drawn;
  }

  // 64 x 40, with corners of 20 at its left and right.
  const Picture bar{.uv = {{0, 1}, {1, 0}},
                    .drawn = {{0, 0}, {64, 40}},
                    .box = {{0, 0}, {64, 40}},
                    .slice = {20, 10, 20, 10}};
};

TEST_F(UIPictureTest, FillsAsMuchAsItsAmount) {
  UIPicture& picture = AddShade(canvas, {}).Size({200, 100});
  struct Case {
    PictureFill way;
    float amount;
    Bounds bounds;
  } cases[] = {
      {PictureFill::FromLeft, 0.3f, {{-100, -50}, {-40, 50}}},
      {PictureFill::FromRight, 0.3f, {{40, -50}, {100, 50}}},
      {PictureFill::FromBottom, 0.3f, {{-100, -50}, {100, -20}}},
      {PictureFill::FromTop, 0.3f, {{-100, 20}, {100, 50}}},
      {PictureFill::FromLeft, 1, {{-100, -50}, {100, 50}}},
      {PictureFill::Circle, 0.25f, {{0, 0}, {100, 50}}},
      {PictureFill::Circle, 0.5f, {{0, -50}, {100, 50}}},
      {PictureFill::Circle, 0.75f, {{-100, -50}, {100, 50}}},
  };
  // The full area is 200 x 100 = 20000. FromLeft at 0.3 covers 60 of 200, hence -100 to -40. The
  // circle starts at the top and goes clockwise: a quarter is the upper right, a half the whole
  // right side.
  for (const Case& c : cases) {
    picture.FillAs(c.way, c.amount);
    Drawn drawn = Draw(picture);
    EXPECT_NEAR(drawn.area, c.amount * 20000, 1) << int(c.way) << " " << c.amount;
    ExpectNear(drawn.bounds.min, c.bounds.min);
    ExpectNear(drawn.bounds.max, c.bounds.max);
  }
  picture.SetAmount(0);
  EXPECT_EQ(Draw(picture).area, 0);
}

TEST_F(UIPictureTest, ABarKeepsItsEndUntilThereIsNoRoomForIt) {
  // Half of 200 ends at x = 0, which is where the vertex with the picture's right edge, uv.x = 1,
  // must be.
  UIPicture& picture = AddShade(canvas, {}).Show(&bar).Size({200, 40}).FillAs(PictureFill::FromLeft, 0.5f);
  DrawList list;
  picture.Draw(list, {});
  // The right corner of the picture lies at the end of the filling.
  bool hasEnd = false;
  for (const DrawVertex& vertex : list.Vertices())
    hasEnd |= vertex.uv.x == 1 && std::abs(vertex.position.x) < 0.01f;
  EXPECT_TRUE(hasEnd);
  // Now the filling is 200 * 0.05 = 10 wide, less than a single corner of 20, and still has to end
  // exactly at -100 + 10 = -90.
  picture.SetAmount(0.05f);
  EXPECT_NEAR(Draw(picture).bounds.max.x, -90, 0.01f);
}

TEST_F(UIPictureTest, KeepsItsShapeAndItsNaturalSize) {
  UIPicture& picture = AddShade(canvas, {}).Show(&bar);
  picture.Rect().FitContent();
  world.Frame();
  ExpectNear(picture.Rect().Size(), {64, 40});
  // The width allows a scale of 128 / 64 = 2 and the height 200 / 40 = 5. The smaller one wins, so
  // 128 x 80 is drawn in the middle.
  picture.Size({128, 200}).FillAs(PictureFill::KeepAspect);
  ExpectNear(Draw(picture).bounds.min, {-64, -40});
  ExpectNear(Draw(picture).bounds.max, {64, 40});
}

}  // namespace
}  // namespace Engine
