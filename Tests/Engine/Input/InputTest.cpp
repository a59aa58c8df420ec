#include "Engine/Input/Input.hpp"

#include <gtest/gtest.h>

#include "Engine/Graphics/ScreenFit.hpp"

namespace Engine {
namespace {

TEST(InputTest, TapWithinOneFrameIsDownAndThenUp) {
  Input input;
  input.PointerDown({5, 6});
  input.PointerUp({5, 6});
  input.BeginFrame();
  EXPECT_TRUE(input.WentDown() && input.IsHeld() && !input.WentUp());
  input.BeginFrame();
  EXPECT_TRUE(!input.WentDown() && !input.IsHeld() && input.WentUp());
  input.BeginFrame();
  EXPECT_FALSE(input.WentUp());
}

TEST(InputTest, FurtherFingersWaitUntilTheFirstIsUp) {
  Input input;
  input.PointerDown({1, 1}, 7);
  input.PointerDown({9, 9}, 8);
  input.BeginFrame();
  EXPECT_EQ(input.Place(), Vec2(1, 1));
  input.PointerUp({9, 9}, 8);
  input.BeginFrame();
  EXPECT_TRUE(input.IsHeld());
  input.PointerUp({2, 2}, 7);
  input.BeginFrame();
  EXPECT_TRUE(input.WentUp());
}

TEST(InputTest, LosingTheFocusReleasesWithoutAClick) {
  Input input;
  input.PointerDown({1, 1});
  input.BeginFrame();
  input.ReleaseAll();
  input.BeginFrame();
  EXPECT_TRUE(input.WentUp() && input.WasTakenAway() && !input.IsHeld());
  input.PointerUp({1, 1});  // the real one, later
  input.BeginFrame();
  EXPECT_FALSE(input.WentUp());
}

TEST(ScreenFitTest, KeepsThePortraitShape) {
  struct Case {
    Vec2 window, canvas, world;
  } cases[] = {
      {{1080, 2400}, {1080, 2400}, {9, 20}},
      {{432, 960}, {1080, 2400}, {9, 20}},
      {{360, 960}, {1080, 2880}, {9, 24}},        // taller: a higher canvas
      {{960, 960}, {1080, 2400}, {18, 20}},       // wide: more world, then bars
      {{1920, 1080}, {1080, 2400}, {18, 20}},
  };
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
