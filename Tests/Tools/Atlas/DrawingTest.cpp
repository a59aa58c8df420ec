/*
 * Checks how a drawing becomes pictures, either as one whole or cut into parts that a figure puts
 * together again. The same small drawing serves both ways, so the expected numbers can be worked
 * out from its shapes. Results have y pointing up, while the drawing's y points down, which turns
 * the signs of heights and angles.
 */
#include "Tools/Atlas/Drawing.hpp"

#include <gmock/gmock.h>

namespace Atlas {
namespace {

using testing::ElementsAre;

// An arm that hangs at the right side of a body, turned upwards. It holds a lamp that is off, and a sleeve
// lies over that; the sleeve's gradient stands in another part.
constexpr char Figure[] = R"svg(<?xml version="1.0"?>
<svg xmlns="http://www.w3.org/2000/svg" viewBox="-50 -100 100 100" width="100" height="100">
<!-- drawn by hand -->
<g id="man.body" transform="translate(0 0)">
  <linearGradient id="cloth"><stop offset="0" stop-color="#FF0000"/></linearGradient>
  <rect x="-20" y="-90" width="40" height="80" fill="#0000FF"/>
</g>
<g id="man.arm" transform="translate(20 -60) rotate(-90)">
  <rect x="-4" y="0" width="8" height="30" fill="#00FF00"/>
  <g display="none" id="man.lamp" transform="translate(0 25)"><circle r="5" fill="#FFFFFF"/></g>
  <rect x="-6" y="0" width="12" height="10" fill="url(#cloth)"/>
</g>
</svg>)svg";

std::vector<float> Sides(const Engine::Bounds& box) { return {box.min.x, box.min.y, box.max.x, box.max.y}; }

TEST(DrawingTest, PartsAreCutOutAroundTheirPivots) {
  Drawing drawing = Rasterise(Figure, {.name = "man", .scale = 2, .whole = false, .parts = true});
  ASSERT_EQ(drawing.pictures.size(), 4u);
  const Engine::AtlasPicture& arm = drawing.pictures[1];
  EXPECT_EQ(arm.name, "man.arm");
  // The arm's own bar covers -4 to 4 and 0 to 30 downwards; a border of one pixel, half a unit at
  // scale 2, makes it -4.5 to 4.5 and -30.5 to 0.5. That is 9 units or 18 pixels wide, with column
  // 0 left clear.
  EXPECT_THAT(Sides(arm.drawn), ElementsAre(-4.5, -30.5, 4.5, 0.5));  // y up
  EXPECT_EQ(drawing.rasters[1].width, 18);
  EXPECT_EQ(drawing.rasters[1].At(0, 30), 0u);
  EXPECT_EQ(drawing.rasters[1].At(1, 30), 0xFF00FF00);
  EXPECT_EQ(drawing.rasters[3].At(10, 10), 0xFF0000FF) << "the gradient of another part";

  struct Expected {
    const char* name;
    int parent, picture;
    float x, y, angle;
    bool hidden;
  };
  // The sleeve comes after the lamp, so it can't be part of the arm's picture and becomes still-1,
  // a part of its own with a higher order. The hidden lamp keeps its picture.
  const Expected expected[] = {{"body", -1, 0, 0, 0, 0, false},
                               {"arm", -1, 1, 20, 60, 90, false},
                               {"lamp", 1, 2, 0, -25, 0, true},
                               {"still-1", 1, 3, 0, 0, 0, false}};
  ASSERT_EQ(drawing.figure.parts.size(), 4u);
  for (size_t i = 0; i < 4; ++i) {
    const Engine::AtlasPart& part = drawing.figure.parts[i];
    EXPECT_EQ(part.name, expected[i].name);
    EXPECT_EQ(part.parent, expected[i].parent);
    EXPECT_EQ(part.picture, expected[i].picture);
    EXPECT_THAT((std::array{part.x, part.y, part.angle}),
                ElementsAre(expected[i].x, expected[i].y, expected[i].angle));
    EXPECT_EQ(part.hidden, expected[i].hidden);
    if (i > 0) EXPECT_GT(part.order, drawing.figure.parts[i - 1].order);
  }
}

TEST(DrawingTest, WholeDrawingsKeepTheirBox) {
  Drawing drawing = Rasterise(Figure, {.name = "man", .pivotInMiddle = true});
  ASSERT_EQ(drawing.pictures.size(), 1u);
  EXPECT_THAT(Sides(drawing.pictures[0].box), ElementsAre(-50, -50, 50, 50));
  // The body's 40 by 80 gets a border of one unit around the middle, but the arm ends at 20 + 30 =
  // 50, where the box cuts the border off.
  EXPECT_THAT(Sides(drawing.pictures[0].drawn),
              ElementsAre(-21, -41, 50, 41));  // the hand touches the right edge
}

TEST(DrawingTest, BrokenDrawingsSayWhatIsWrong) {
  EXPECT_THROW(Rasterise("<svg/>", {}), std::runtime_error);
  const char* scaledPart = R"svg(<svg viewBox="0 0 9 9"><g id="a.b" transform="scale(2)"/></svg>)svg";
  EXPECT_THROW(Rasterise(scaledPart, {.parts = true}), std::runtime_error);
}

}  // namespace
}  // namespace Atlas
