/*
 * Drags and scrolls a carousel, both as a row with two ends and as an endless vertical reel, and
 * checks where it stops, which cells are seen and how often cells are filled. The fixture's
 * handlers name a cell after its item and collect the selections. They are connected before a test
 * sets the count, so the first cells are named and counted as well.
 */
#include "Engine/UI/Carousel.hpp"

#include "UITest.hpp"

namespace Engine {
namespace {

// The cell callbacks return pointers to these templates, so they have to outlive the carousels.
// Their sizes agree with the lengths that the tests report: a card is 200 along a row but 100
// along a column, a prize 250 along a column.
const Template Card{"card", [](SceneObject& root) { root.Add<UIRect>().Size({200, 100}); }};
const Template Prize{"prize", [](SceneObject& root) { root.Add<UIRect>().Size({100, 250}); }};

class CarouselTest : public UITest {
 protected:
  Carousel& AddCarousel(CarouselDefinition definition) {
    UIRect& rect = AddHitArea(canvas).Rect().Size({500, 500});
    Carousel& carousel = rect.Object().Add<Carousel>(std::move(definition));
    carousel.OnCell.Always([this](SceneObject& cell, int item) {
      cell.Name = std::to_string(item);
      ++filled;
    });
    carousel.OnSelected.Always([this](int item) { selected.push_back(item); });
    return carousel;
  }
  // Names of the cells that are seen, from the first to the last place along the row.
  std::string Seen(const Carousel& carousel, bool vertical = false) {
    // The map sorts by place. Later items of a vertical reel lie lower, so y is negated, and
    // inactive cells are left out because the carousel may keep them as children.
    std::map<float, std::string> cells;
    for (size_t i = 0; i < carousel.Object().ChildCount(); ++i) {
      SceneObject& cell = carousel.Object().Child(i);
      Vec3 place = cell.LocalPosition();
      if (cell.IsActive()) cells[vertical ? -place.y : place.x] = cell.Name;
    }
    std::string names;
    for (auto& [place, name] : cells) names += name + " ";
    return names;
  }

  std::vector<int> selected;
  int filled = 0;
};

TEST_F(CarouselTest, ADragMovesOneItemOrNone) {
  Carousel& carousel = AddCarousel({.cell = [](int) { return &Card; }, .length = [](int) { return 200.0f; }});
  carousel.SetCount(5);
  carousel.JumpTo(1);
  // The view reaches 250 to both sides of item 1. Its neighbours begin at 100 and are seen, while
  // item 3 would begin at 300.
  EXPECT_EQ(Seen(carousel), "0 1 2 ");
  struct Case {
    float drag;
    int item;
  } cases[] = {{-49, 1}, {-50, 2}, {-400, 3}, {300, 2}, {300, 1}, {300, 0}, {300, 0}};
  // The cases build on each other. A drag of 49 falls back and one of 50 moves on, 400 still moves
  // a single item, and the last drag finds the row at its end.
  for (const Case& c : cases) {
    Down({540, 1200});
    Move({540 + c.drag / 2, 1200});
    Move({540 + c.drag, 1200});
    Up({540 + c.drag, 1200});
    world.Run(0.5f);
    EXPECT_EQ(carousel.Place(), float(c.item)) << c.drag;
  }
  // The first 1 comes from JumpTo and the second from the drag that fell back, so a drag that
  // changes nothing is told too.
  EXPECT_THAT(selected, testing::ElementsAre(1, 1, 2, 3, 2, 1, 0, 0));
  carousel.Draggable = false;
  Down({540, 1200});
  Move({240, 1200});
  Up({240, 1200});
  world.Run(0.5f);
  EXPECT_EQ(carousel.Place(), 0);
}

TEST_F(CarouselTest, AReelUsesItsCellsAgainAndStopsAtTheWinner) {
  Carousel& reel = AddCarousel({.cell = [](int item) { return item % 5 == 4 ? &Card : &Prize; },
                                .length = [](int item) { return item % 5 == 4 ? 100.0f : 250.0f; },
                                .vertical = true,
                                .endless = true,
                                .swipe = 0});
  reel.SetCount(100);
  reel.JumpTo(27);
  EXPECT_EQ(Seen(reel, true), "26 27 28 ");
  int stopped = 0;
  // The jump has filled 26 to 28 already, so the count starts again here.
  filled = 0;
  reel.ScrollTo(3, 3, Ease::InOutQuart, Carousel::Way::Back).OnDone([&] { ++stopped; });
  world.Run(1.5f);
  EXPECT_LT(reel.Place(), 27);
  world.Run(2);
  EXPECT_EQ(stopped, 1);
  EXPECT_EQ(reel.Selected(), 3);
  EXPECT_EQ(reel.CellOf(3)->Name, "3");
  EXPECT_EQ(filled, 24);  // 25 down to 2
  EXPECT_LE(reel.Object().ChildCount(), 6u);

  // The strip has no end in either direction.
  reel.ScrollTo(98, 0.2f);
  world.Run(0.05f);
  // From 3 the short way to 98 leads back over 0, five steps instead of 95, so the place falls at
  // first.
  EXPECT_LT(reel.Place(), 3);
  world.Run(1);
  EXPECT_EQ(Seen(reel, true), "97 98 99 0 ");
  // Complete puts the reel at its goal at once, without a frame in between. Item 99 is only 100
  // long, which leaves a part of 98 in view.
  reel.ScrollTo(0, 0.2f, Ease::Linear, Carousel::Way::Forth).Complete();
  EXPECT_EQ(Seen(reel, true), "98 99 0 1 ");
}

}  // namespace
}  // namespace Engine
