/*
 * Checks where UIRect places elements, with expected numbers that can be worked out by hand.
 * Elements are held by edges, margins or anchors, then the window, the size, the pivot or the
 * parent changes, and the resulting area is compared. Window places are in pixels from the lower
 * left corner; places in a parent count from its centre. The canvas is designed for 1080 x 2400
 * and scaled to the window.
 */
#include "UITest.hpp"

namespace Engine {
namespace {

class UIRectTest : public UITest {};

TEST_F(UIRectTest, ElementsKeepTheirPlaceAtAnyWindowSize) {
  UIRect& corner = AddBox(canvas, "corner").Size({100, 50}).Right(24).Top(40);
  UIRect& dock = AddBox(canvas, "dock").FillX(48, 48).Height(200).Bottom();
  UIRect& middle = AddBox(canvas, "middle").Size({300, 300}).Center({0, 100});
  struct Case {
    Vec2 window;
    Bounds corner, dock, middle;
  } cases[] = {
      {{1080, 2400}, {{956, 2310}, {1056, 2360}}, {{48, 0}, {1032, 200}}, {{390, 1150}, {690, 1450}}},
      // Half as large and higher: the canvas grows upwards.
      {{540, 1440}, {{478, 1395}, {528, 1420}}, {{24, 0}, {516, 100}}, {{195, 695}, {345, 845}}},
      // Wide: the canvas stands in the middle.
      {{1920, 1200}, {{1168, 1155}, {1218, 1180}}, {{714, 0}, {1206, 100}}, {{885, 575}, {1035, 725}}},
  };
  // In the first window the corner's right edge is 1080 - 24 = 1056. The second has scale 0.5, so
  // that becomes 528. The third is limited by its height, 1200 / 2400 = 0.5, so the canvas is 540
  // wide and starts at (1920 - 540) / 2 = 690, which gives 690 + 528 = 1218.
  for (const Case& c : cases) {
    SetWindow(c.window);
    for (auto& [rect, area] : {std::pair{&corner, c.corner}, {&dock, c.dock}, {&middle, c.middle}}) {
      ExpectNear(rect->AreaInWindow().min, area.min, rect->Object().Name.c_str());
      ExpectNear(rect->AreaInWindow().max, area.max, rect->Object().Name.c_str());
    }
  }
}

TEST_F(UIRectTest, TheHeldEdgeStaysWhenTheSizeChangesButThePivotTurns) {
  UIRect& rect = AddBox(canvas, "label").Left(24).Size({100, 40});
  ExpectNear(rect.AreaInWindow().min, {24, 1180});
  rect.Width(300);
  ExpectNear(rect.AreaInWindow().min, {24, 1180});
  // Scaling works around the pivot in the middle, at 24 + 150 = 174, so the left edge moves to 174
  // - 75 = 99.
  rect.Object().SetLocalScale(0.5f);
  ExpectNear(rect.AreaInWindow().min, {99, 1190});
  rect.Object().SetLocalScale(1);
  rect.SetPivot({0, 0});  // the anchored place now is that of the lower left corner
  ExpectNear(rect.AnchoredPosition(), {174, 0});
  ExpectNear(rect.AreaInWindow().min, {174, 1200});
}

TEST_F(UIRectTest, OffsetsAndAnchorsSayTheSame) {
  UIRect& box = AddBox(canvas, "box").Size({400, 200});
  UIRect& bar = AddBox(box, "bar").FillX(10, 30).Height(20);
  // Offsets are measured from the anchors, so a margin of 30 at the right is -30.
  ExpectNear(bar.OffsetMin(), {10, -10});
  ExpectNear(bar.OffsetMax(), {-30, 10});
  // A filling that follows the right anchor, as bars do.
  bar.SetAnchors({0, 0.5f}, {0.25f, 0.5f});
  // A quarter of 400 is 100, and the offsets of 10 and -30 still apply: 100 - 40 = 60.
  ExpectNear(bar.Size(), {60, 20});
  bar.SetOffsets({0, -5}, {0, 5});
  ExpectNear(bar.Size(), {100, 10});
  ExpectNear(bar.AreaInParent().min, {-200, -5});
  // With offsets of 0 the bar follows its anchors alone: a quarter of 800 is 200, from -400 to
  // -200.
  box.Width(800);
  ExpectNear(bar.AreaInParent().min, {-400, -5});
  ExpectNear(bar.AreaInParent().max, {-200, 5});
}

TEST_F(UIRectTest, AnElementMovedByHandOrToAnotherParentKeepsItsPlace) {
  UIRect& left = AddBox(canvas, "left").Size({400, 400}).Left();
  UIRect& right = AddBox(canvas, "right").Size({200, 600}).Right();
  UIRect& icon = AddBox(left, "icon").Size({80, 80}).Right(10);
  icon.Object().SetLocalPosition({0, 50});
  // The local position counts from the parent's centre, the anchored one from the right edge at x
  // = 200, hence -200.
  ExpectNear(icon.AnchoredPosition(), {-200, 50});
  Vec2 place = icon.AreaInWindow().min;
  // By default a change of parent keeps the place in the window. Keep::LocalPlace below keeps the
  // layout instead, so the shade, which has no size of its own, fills its new parent.
  icon.Object().SetParent(&right.Object());
  ExpectNear(icon.AreaInWindow().min, place);

  UIRect& shade = AddBox(left, "shade");
  shade.Object().SetParent(&right.Object(), Keep::LocalPlace);
  world.Frame();
  ExpectNear(shade.Size(), {200, 600});
}

TEST_F(UIRectTest, PointsConvertBetweenWindowAndElement) {
  SetWindow({540, 1200});
  // At scale 0.5 the centre (200, 150) lies at pixel (100, 75). Turned by 90 degrees, the box's x
  // axis points up, so (100, 0) is 50 pixels above that. The box now reaches just 25 pixels
  // sideways, which leaves x = 140 outside.
  UIRect& rect = AddBox(canvas, "box").Size({200, 100}).Left(100).Bottom(100).Turn(90);
  ExpectNear(rect.ToWindow({100, 0}), {100, 125});
  ExpectNear(rect.FromWindow({100, 125}), {100, 0});
  EXPECT_TRUE(rect.Contains({100, 120}));
  EXPECT_FALSE(rect.Contains({140, 75}));
}

}  // namespace
}  // namespace Engine
