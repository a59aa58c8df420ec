/*
 * Checks helpers that keep elements clear of a screen cutout, and one that gives several texts a
 * common letter size. Cutout describes a notch in layout pixels, the components shift their
 * elements while the world runs, and the tests read the areas in the window. There y grows
 * upwards, so lower on the screen means a smaller y.
 */
#include <gmock/gmock.h>

#include "Engine/World/World.hpp"
#include "Features/Global/UI/SharedControls/ScreenCutouts.hpp"
#include "Features/Global/UI/SharedControls/SyncTextAutoSize.hpp"
#include "Scripts/Modules/ViewSystem/Kit/Style.hpp"

namespace Game {
namespace {

struct SharedControlsTest : testing::Test {
  // The current fit is shared by the whole program, so one left by another test would change the
  // pixel numbers below.
  SharedControlsTest() { ScreenFit::SetCurrent(ScreenFit()); }
  // In pixels of the layout, which are those of the window here.
  static DeviceCutoutsConfig Cutout(Bounds area) {
    const Vec2 share{1 / ScreenFit::LayoutSize.x, 1 / ScreenFit::LayoutSize.y};
    // The config holds shares of the screen: on a layout 1080 wide, 432 becomes 0.4.
    return {{{std::string(ScreenCutouts::DeviceModel), {area.min * share, area.max * share}}}};
  }

  World world;
  Canvas& canvas = AddCanvas(world.Scenes().Permanent().AddRoot("root"), "canvas", CanvasKind::Overlay);
};

TEST_F(SharedControlsTest, OnlyAnElementUnderACutoutMovesBelowIt) {
  const DeviceCutoutsConfig notch = Cutout({{432, 2280}, {648, 2400}});
  // Its upper edge is at 2400 - 40 = 2360, inside the cutout that reaches down to 2280, so it
  // moves to 16 below that. The other one starts at 2275, closer than 16 but already clear, and
  // stays.
  UIRect& under = AddBox(canvas, "under").Size({100, 100}).Top(40);
  UIRect& near = AddBox(canvas, "near").Size({100, 100}).Top(125);
  auto& shift = under.Object().Add<CutoutShiftDown>(notch);
  near.Object().Add<CutoutShiftDown>(notch);
  world.Run(0.1f);
  EXPECT_NEAR(under.AreaInWindow().max.y, 2280 - 16, 0.1f);
  EXPECT_NEAR(near.AreaInWindow().max.y, 2275, 0.1f);
  // Switching the component off restores the place at once, without another frame.
  shift.SetEnabled(false);
  EXPECT_NEAR(under.AreaInWindow().max.y, 2360, 0.1f);
}

TEST_F(SharedControlsTest, ARowEndsLeftOfACutoutInTheRightHalf) {
  const struct {
    float cutLeft, right, width;
  } cases[] = {{916, 900, 400}, {616, 600, 300}, {500, 1000, 400}};
  // The row spans 600 to 1000. A cutout from 916 pushes it to 916 - 16 = 900 at full width; one
  // from 616 pushes it to 600 and also narrows it to 300. One from 500 begins left of the middle
  // at 540, so the row stays.
  for (auto& [cutLeft, right, width] : cases) {
    UIRect& around = AddBox(canvas, "around");
    UIRect& row = AddBox(around, "row").Size({400, 80}).Top(20).Right(80);
    around.Object().Add<CutoutShiftLeft>(row, Cutout({{cutLeft, 2280}, {1000, 2400}}));
    world.Run(0.1f);
    EXPECT_NEAR(row.AreaInWindow().max.x, right, 0.1f) << cutLeft;
    EXPECT_NEAR(row.AreaInWindow().Size().x, width, 0.1f) << cutLeft;
    EXPECT_NEAR(row.AreaInWindow().Center().y, 2340, 0.1f) << cutLeft;
  }
}

TEST_F(SharedControlsTest, TextsShareTheSmallestSizeThatCounts) {
  UIRect& box = AddBox(canvas, "box");
  UIText& roomy = AddText(box, Style::Label, "Skip").Size({400, 60});
  UIText& tight = AddText(box, Style::Label, "Pick them all up").Size({190, 60});
  // Its size 10 would win if hidden texts counted, hence the check that the common size is above
  // 10.
  UIText& hidden = AddText(box, Style::Label.Sized(10), "Never seen").Size({400, 60}).Inactive();
  auto& sync = box.Object().Add<SyncTextAutoSize>(std::vector{&roomy, &tight, &hidden},
                                                  SyncTextAutoSize::Rule{.ignoreHidden = true});
  sync.SyncSize();
  EXPECT_LT(roomy.LetterSize(), 40);
  EXPECT_GT(roomy.LetterSize(), 10);
  EXPECT_FLOAT_EQ(roomy.LetterSize(), tight.LetterSize());

  // The short text fits at full size, so the common size has to grow back to 40 and not stick at
  // the earlier minimum.
  tight.SetText("Go");
  sync.SyncSize();
  EXPECT_FLOAT_EQ(roomy.LetterSize(), 40);
}

}  // namespace
}  // namespace Game
