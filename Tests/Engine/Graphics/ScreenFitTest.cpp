/*
 * Checks that tall windows get a higher canvas and wide ones a column, and that points survive the
 * way to the canvas and back.
 */
#include "Engine/Graphics/ScreenFit.hpp"

#include <gtest/gtest.h>

namespace Engine {
namespace {

TEST(ScreenFitTest, KeepsThePortraitShape) {
  struct Case {
    Vec2 window, canvas, world;
  } cases[] = {
      {{1080, 2400}, {1080, 2400}, {9, 20}},
      {{432, 960}, {1080, 2400}, {9, 20}},
      {{360, 960}, {1080, 2880}, {9, 24}},    // taller: a higher canvas
      {{1920, 1080}, {1080, 2400}, {9, 20}},  // wide: a column in the middle
  };
  // 360 x 960 scales by 1080 / 360 = 3 to a height of 2880, and 2880 / 120 = 24 units.
  for (const Case& c : cases) {
    ScreenFit fit(c.window);
    EXPECT_NEAR(fit.CanvasSize().y, c.canvas.y, 0.1);
    EXPECT_NEAR(fit.WorldSize().x, c.world.x, 0.01);
    EXPECT_NEAR(fit.WorldSize().y, c.world.y, 0.01);
    Vec2 point = fit.ToWindow(fit.ToCanvas({100, 200}));
    EXPECT_NEAR(point.x, 100, 0.01);
    EXPECT_NEAR(point.y, 200, 0.01);
  }
}

}  // namespace
}  // namespace Engine
