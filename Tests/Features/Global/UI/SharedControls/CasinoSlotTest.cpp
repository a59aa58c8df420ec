/*
 * Checks a reel of prizes that spins for a set time and stops with the winner in the middle. The
 * reel reports each cell it fills through OnPreviewCalled; the fixture names the cell's object
 * after the prize, and Shown reads that name back. Spin returns a Wait that has to end however the
 * spin ends, or its caller would hang.
 */
#include "Features/Global/UI/SharedControls/CasinoSlot.hpp"

#include <numeric>

#include "Engine/Core/Console.hpp"
#include "Tests/Engine/UI/UITest.hpp"

namespace Game {
namespace {

struct CasinoSlotTest : UITest {
  CasinoSlotTest() {
    // The handler gets the place in the list, not the prize: prize 7 has place 0 and becomes
    // "seven". It is connected before Initialize so that no cell is filled without it.
    reel.OnPreviewCalled.Always([this](UIPicture& cell, int place) { cell.Object().Name = names[place]; });
    reel.Initialize({7, 8, 9});
  }
  // What stands in the middle.
  std::string Shown() {
    for (UIPicture* cell : reel.Object().FindAllBelow<UIPicture>())
      if (std::abs(cell->Object().LocalPosition().y) < 1) return cell->Object().Name;
    return "";
  }

  ConsoleRecorder console;
  const char* names[3] = {"seven", "eight", "nine"};
  CasinoSlot& reel = AddCasinoSlot(canvas, {.Duration = 1}).Size({250, 600});
};

TEST_F(CasinoSlotTest, StopsAtItsWinnerAfterSomeRounds) {
  int cells = 0;
  reel.OnPreviewCalled.Always([&](UIPicture&, int) { ++cells; });
  // The reel starts at 8 and runs half a second longer than its Duration of 1, so it is still
  // turning at 1.4 seconds and has stopped at 1.6.
  Wait spin = reel.Spin(9, 8, 0.5f);
  EXPECT_EQ(Shown(), "eight");
  world.Run(1.4f);
  EXPECT_FALSE(spin.IsOver());
  world.Run(0.2f);
  EXPECT_TRUE(spin.IsOver());
  EXPECT_EQ(Shown(), "nine");
  EXPECT_EQ(reel.CellOf(9)->Object().Name, "nine");
  // With three prizes, more than 20 filled cells mean several rounds.
  EXPECT_GT(cells, 20);
}

TEST_F(CasinoSlotTest, EachSpinEndsAlsoWhenItIsSkippedOrReplaced) {
  Wait first = reel.Spin(8);
  world.Run(0.2f);
  Wait second = reel.Spin(9);
  EXPECT_TRUE(first.IsOver());
  EXPECT_FALSE(second.IsOver());
  reel.SkipSpin();
  EXPECT_TRUE(second.IsOver());
  EXPECT_EQ(Shown(), "nine");

  // A prize that is not on the reel gives a Wait that is already over, and so does an empty reel
  // below.
  EXPECT_TRUE(reel.Spin(5).IsOver());
  EXPECT_TRUE(console.Has("can't stop at the prize 5"));
  reel.Initialize({});
  EXPECT_TRUE(reel.Spin(7).IsOver());

  reel.Initialize({7});
  Wait last = reel.Spin(7);
  reel.Object().Destroy();
  world.Run(0.1f);
  EXPECT_TRUE(last.IsOver());
}

TEST_F(CasinoSlotTest, ALongReelGoesRoundToo) {
  CasinoSlot& longReel = AddCasinoSlot(canvas, {.Duration = 1}).Size({250, 600});
  std::vector<int> prizes(30);
  std::iota(prizes.begin(), prizes.end(), 0);
  longReel.Initialize(prizes);
  int cells = 0;
  longReel.OnPreviewCalled.Always([&](UIPicture&, int) { ++cells; });
  // Start and winner are the same prize, which must not leave the reel standing: 30 filled cells
  // are a whole round.
  longReel.Spin(28, 28);
  world.Run(1.1f);
  EXPECT_GE(cells, 30);
}

TEST_F(CasinoSlotTest, ACellCanShowAnyElementInPlaceOfItsPicture) {
  // Off centre and scaled, so the last check fails unless the element is really moved to the
  // middle of the cell.
  UIRect& preview = AddBox(canvas, "preview").Size({40, 40}).Center({300, 0}).Scale(2);
  auto& cell = *reel.Object().FindBelow<CasinoReelItem>();
  cell.SetPreviewObject(preview.Object(), 8);
  EXPECT_FALSE(cell.Object().Get<UIPicture>().IsEnabled());
  EXPECT_EQ(cell.index, 8);
  EXPECT_EQ(preview.Object().Parent(), &cell.Object());
  ExpectNear(preview.AreaInWindow().Center(), cell.Object().Get<UIRect>().AreaInWindow().Center());
}

}  // namespace
}  // namespace Game
