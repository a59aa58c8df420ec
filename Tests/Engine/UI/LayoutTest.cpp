/*
 * Builds rows, columns and grids of boxes and texts, lets a frame or LayOutNow arrange them, and
 * compares sizes and places. Places are taken from the parent's lower left corner, so y grows
 * upwards and the first child of a column has the greatest y. Children are compared in their order
 * in the scene, not by where they lie.
 */
#include "UITest.hpp"

namespace Engine {
namespace {

class LayoutTest : public UITest {
 protected:
  // The places of all children in their parent, from its lower left corner.
  static std::vector<Bounds> Places(const UIRect& parent) {
    std::vector<Bounds> places;
    for (size_t i = 0; i < parent.Object().ChildCount(); ++i) {
      Bounds area = parent.Object().Child(i).Get<UIRect>().AreaInParent();
      // AreaInParent and Area share the parent's own coordinates, whose origin needn't be its
      // corner. Taking away the area's minimum moves the corner to zero.
      places.push_back({area.min - parent.Area().min, area.max - parent.Area().min});
    }
    return places;
  }
  static void ExpectPlaces(const UIRect& parent, std::vector<Bounds> should) {
    std::vector<Bounds> places = Places(parent);
    // A wrong count ends this helper before the loop could read past the shorter list.
    ASSERT_EQ(places.size(), should.size());
    for (size_t i = 0; i < should.size(); ++i) {
      ExpectNear(places[i].min, should[i].min, std::to_string(i).c_str());
      ExpectNear(places[i].max, should[i].max, std::to_string(i).c_str());
    }
  }
};

TEST_F(LayoutTest, RowIsAsLargeAsItsChildrenWithSpacesAndPadding) {
  UIRect& row = AddRow(canvas, {.spacing = 10, .padding = {5, 6, 7, 8}, .align = {0.5f, 1}});
  AddBox(row, "a").Size({100, 40});
  AddBox(row, "b").Size({50, 80});
  world.Frame();
  // Padding goes left, top, right, bottom: 5 + 100 + 10 + 50 + 7 is 172 and 6 + 80 + 8 is 94.
  // Align y 1 puts the lower box at the top, from 48 to 88.
  ExpectNear(row.Size(), {172, 94});
  ExpectPlaces(row, {{{5, 48}, {105, 88}}, {{115, 8}, {165, 88}}});
}

TEST_F(LayoutTest, RoomThatIsLeftGoesToThoseWhoFillAndShortageToThoseWhoCan) {
  UIRect& row = AddRow(canvas, {.spacing = 10}).Size({400, 100});
  AddBox(row, "icon").Size({100, 100});
  AddBox(row, "rest").FillX().FillY();
  UIRect& label = AddBox(row, "label").Size({100, 50});
  world.Frame();
  // Two boxes of 100 and two spaces leave 180 of the 400 for the box that fills. The label isn't
  // stretched and is centred in the height.
  ExpectPlaces(row, {{{0, 0}, {100, 100}}, {{110, 0}, {290, 100}}, {{300, 25}, {400, 75}}});

  // The label now wants 350 where 280 are free. The filling box gets nothing, the icon has no
  // smaller least size and keeps its 100, and the label gives way down to 280, still above its
  // least 60. With -1 the height stays as Size set it.
  label.SetWish({.least = {60, -1}, .preferred = {350, -1}});
  world.Frame();
  ExpectPlaces(row, {{{0, 0}, {100, 100}}, {{110, 0}, {110, 100}}, {{120, 25}, {400, 75}}});
}

TEST_F(LayoutTest, ColumnGoesDownwardsAndMeasuresTextsThatWrap) {
  UIRect& column = AddColumn(canvas, {.spacing = 20}).Width(200);
  AddText(column, {.size = 20, .wrap = true}, "Eight short words that take up several lines").FillX();
  AddRow(column, {.spacing = 5, .padding = {0, 10, 0, 0}});
  UIRect& row = column.Object().Child(1).Get<UIRect>();
  AddBox(row, "a").Size({30, 30});
  AddBox(row, "b").Size({30, 30});
  world.Frame();
  float text = column.Object().Child(0).Get<UIRect>().Size().y;
  EXPECT_GT(text, 40);  // several lines
  ExpectNear(column.Size(), {200, text + 20 + 40});
  // The inner row is 30 + 5 + 30 = 65 wide and is centred at (200 - 65) / 2 = 67.5. Its height of
  // 30 + 10 and the space of 20 put the text at 60.
  ExpectPlaces(column, {{{0, 60}, {200, 60 + text}}, {{67.5f, 0}, {132.5f, 40}}});
}

TEST_F(LayoutTest, GridAlignsItsLastRowByItsOwnLength) {
  UIRect& grid = AddGrid(canvas, {.spacing = 10, .cell = {100, 50}, .columns = 3});
  for (int i = 0; i < 5; ++i) AddBox(grid, "cell");
  world.Frame();
  ExpectNear(grid.Size(), {320, 110});
  // The last row holds two cells, 210 long, so it begins at (320 - 210) / 2 = 55.
  ExpectPlaces(grid, {{{0, 60}, {100, 110}},
                      {{110, 60}, {210, 110}},
                      {{220, 60}, {320, 110}},
                      {{55, 0}, {155, 50}},
                      {{165, 0}, {265, 50}}});
}

TEST_F(LayoutTest, FollowsChildrenThatComeGoAndChangeTheirOrder) {
  UIRect& row = AddRow(canvas);
  UIRect& a = AddBox(row, "a").Size({100, 10});
  UIRect& b = AddBox(row, "b").Size({50, 10});
  UIRect& badge = AddBox(row, "badge").Size({20, 20}).Right().Top().SetWish({.ignored = true});
  world.Frame();
  EXPECT_EQ(row.Size().x, 150);
  // An ignored child adds nothing to the row's length and keeps its own anchors: the row is
  // centred on its parent, so its upper right corner is {75, 5}.
  ExpectNear(badge.AreaInParent().max, {75, 5});

  // The changes run one after another on the same row, so their order matters. Nothing may use `a`
  // after the step that destroys it. In the last step the layout is off, so the row keeps its 50
  // although `b` is gone from view.
  struct Change {
    std::function<void()> make;
    float length, placeOfB;
  } changes[] = {
      {[&] { b.Object().MoveFirst(); }, 150, 0},
      {[&] { a.Object().SetActive(false); }, 50, 0},
      {[&] { a.Object().SetActive(true), b.Object().MoveLast(); }, 150, 100},
      {[&] { a.Width(10); }, 60, 10},
      {[&] { a.Object().Destroy(); }, 50, 0},
      {[&] { row.Object().Get<Layout>().SetEnabled(false), b.Object().SetActive(false); }, 50, 0},
  };
  for (Change& change : changes) {
    change.make();
    world.Frame();
    EXPECT_EQ(row.Size().x, change.length);
    EXPECT_EQ(b.AreaInParent().min.x - row.Area().min.x, change.placeOfB);
  }
}

TEST_F(LayoutTest, LaysOutAtOnceForThoseWhoMeasure) {
  UIRect& column = AddColumn(canvas);
  UIText& text = AddText(column, {.size = 20}, "some");
  // No frame runs in this test, so the size must be right as soon as the call returns, also after
  // the text has changed.
  column.LayOutNow();
  float before = column.Size().x;
  text.SetText("something longer");
  column.LayOutNow();
  EXPECT_GT(column.Size().x, 2 * before);
}

}  // namespace
}  // namespace Engine
