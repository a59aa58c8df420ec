#include "Engine/App/Pacer.hpp"

#include <gtest/gtest.h>

#include <algorithm>

#include "Engine/Core/Random.hpp"

namespace Engine {
namespace {

// A screen that shows a picture every so many seconds, seen by a clock that is off by up to 1.5 ms.
class FakeScreen {
 public:
  explicit FakeScreen(double rate) : _rate(rate) {}
  double NextPicture() {
    double before = _measured;
    _measured = ++_pictures / _rate + _dice.Number(0, 0.0015f);
    return _measured - before;
  }

 private:
  double _rate, _measured = 0;
  int _pictures = 0;
  Random _dice{1};
};

struct ScreenCase {
  double rate;
  int reported;
  int least, most;  // frames for one picture
  int longest;      // pictures for one frame
};

class PacerTest : public testing::TestWithParam<ScreenCase> {};

TEST_P(PacerTest, SixtyEvenFramesASecond) {
  const ScreenCase& screen = GetParam();
  FakeScreen pictures(screen.rate);
  Pacer pacer(screen.reported);
  int total = 0, least = 99, most = 0, repeated = 0, longest = 0;
  for (int i = 0; i < int(screen.rate * 60); ++i) {
    double seconds = pictures.NextPicture();
    EXPECT_EQ(pacer.Rest(seconds), 0);
    int due = pacer.FramesDue(seconds);
    total += due;
    least = std::min(least, due);
    most = std::max(most, due);
    repeated = due ? 0 : repeated + 1;
    longest = std::max(longest, repeated + 1);
  }
  EXPECT_NEAR(total, 3600, 20);
  EXPECT_EQ(least, screen.least);
  EXPECT_EQ(most, screen.most);
  EXPECT_EQ(longest, screen.longest);
}

INSTANTIATE_TEST_SUITE_P(Screens, PacerTest,
                         testing::Values(ScreenCase{59.94, 59, 1, 1, 1}, ScreenCase{60, 60, 1, 1, 1},
                                         ScreenCase{60, 0, 1, 1, 1}, ScreenCase{75, 75, 0, 1, 2},
                                         ScreenCase{119.88, 119, 0, 1, 2}, ScreenCase{143.98, 143, 0, 1, 3},
                                         ScreenCase{30, 30, 2, 2, 1}));

TEST(PacerHiccupTest, CatchesUpAShortOneAndForgetsALongOne) {
  Pacer pacer(60);
  EXPECT_EQ(pacer.FramesDue(1 / 60.0), 1);
  EXPECT_EQ(pacer.FramesDue(3 / 60.0), 3);
  EXPECT_EQ(pacer.FramesDue(2.5), Pacer::MostFrames);
  EXPECT_EQ(pacer.FramesDue(1 / 60.0), 1);
  // Between two refreshes: nothing is lost, nothing comes twice.
  EXPECT_EQ(pacer.FramesDue(1.5 / 60) + pacer.FramesDue(0.5 / 60), 2);
}

// The driver says that it waits, but the player has switched that off. A sleep always lasts a little longer.
TEST(PacerHiccupTest, KeepsThePaceWhereTheDriverDoesNotWait) {
  for (double picture : {0.001, 0.011}) {  // seconds that it takes
    Pacer pacer(60);
    double time = 0;
    int frames = 0, pictures = 0;
    while (time < 600) {
      double seconds = picture;
      if (double rest = pacer.Rest(seconds); rest > 0) seconds += rest + 0.0001;
      frames += pacer.FramesDue(seconds);
      time += seconds, ++pictures;
    }
    EXPECT_NEAR(frames, 36000, 2);
    EXPECT_NEAR(pictures, 36000, 20);
  }
}

// Such as those of a countdown on a page that rests: none of them has to wait for the one before.
TEST(PacerHiccupTest, SinglePicturesDontMakeADriverLookAsIfItDidNotWait) {
  Pacer pacer(60);
  for (int second = 0; second < 20; ++second) {
    EXPECT_EQ(pacer.Rest(0.002), 0);
    pacer.FramesDue(0.002);
    pacer.Skip();
  }
}

// As on a screen of its own, whatever a picture costs. A sleep always lasts a little longer.
TEST(PacerHiccupTest, EachFrameHasItsPictureWhereTheDriverCannotWait) {
  struct Case {
    float least, most;  // seconds that a picture takes
    int leastFrames, mostFrames;
  };
  for (const Case& test :
       std::initializer_list<Case>{{0.002f, 0.003f, 1, 1}, {0.006f, 0.015f, 1, 1}, {0.02f, 0.024f, 1, 2}}) {
    Pacer pacer(0, false);
    Random dice(1);
    double time = 0;
    int frames = 0;
    while (time < 60) {
      double seconds = dice.Number(test.least, test.most);
      if (double rest = pacer.Rest(seconds); rest > 0) seconds += rest + dice.Number(0.00005f, 0.0002f);
      const int due = pacer.FramesDue(seconds);
      ASSERT_GE(due, test.leastFrames);
      ASSERT_LE(due, test.mostFrames);
      frames += due, time += seconds;
    }
    EXPECT_NEAR(frames, 3600, 2);
  }
}

}  // namespace
}  // namespace Engine
