/*
 * Feeds command lines to the reader of options and checks the values it fills in, or the exact
 * message of the WrongOption it throws. The arguments go in without the program's name, and --at
 * gives its time to the --tap or --screenshot right before it.
 */
#include "Engine/App/Options.hpp"

#include <gtest/gtest.h>

namespace Engine {
namespace {

Options Read(std::vector<const char*> arguments) { return ReadOptions(arguments); }

TEST(OptionsTest, ReadsARunForPictures) {
  // Three --at in one line: 0.5 goes to the tap, 3 to a.png and 4 to b.png.
  Options options = Read({"--headless", "--fast", "--seed", "3", "--tap", "540,1200", "--at", "0.5",
                          "--screenshot", "a.png", "--at", "3", "--screenshot", "b.png", "--at", "4"});
  EXPECT_TRUE(options.headless && options.fast && !options.stay);
  EXPECT_EQ(options.seed, 3u);
  ASSERT_EQ(options.taps.size(), 1u);
  EXPECT_EQ(options.taps[0].place, Vec2(540, 1200));
  EXPECT_EQ(options.taps[0].at, 0.5);
  ASSERT_EQ(options.pictures.size(), 2u);
  EXPECT_EQ(options.pictures[1].file, "b.png");
  EXPECT_EQ(options.pictures[1].at, 4);
}

TEST(OptionsTest, TellsWhatIsWrong) {
  struct Case {
    std::vector<const char*> arguments;
    const char* message;
  } cases[] = {
      {{"--fats"}, "There is no option '--fats'. --help lists them."},
      {{"--seed"}, "--seed needs N"},
      {{"--seed", "3x"}, "--seed needs N, not '3x'"},
      {{"--size", "0x100"}, "--size needs WxH, not '0x100'"},
      {{"--tap", "5"}, "--tap needs X,Y, not '5'"},
      {{"--screenshot", "a.png"}, "--screenshot a.png needs --at SECONDS after it"},
      {{"--screenshot", "a.png", "--stay"}, "--screenshot a.png needs --at SECONDS after it"},
      {{"--screenshot", "a.png", "--at", "-1"}, "--at needs SECONDS, not '-1'"},
      {{"--at", "3"}, "--at belongs after a --screenshot or a --tap"},
      {{"--fast"}, "--fast needs --headless"},
  };
  for (const Case& c : cases) {
    try {
      Read(c.arguments);
      // Reached only if nothing was thrown. It doesn't stop the test, so the remaining cases are
      // still tried; an exception of another type would end it as a failure.
      ADD_FAILURE() << "accepted: " << c.message;
    } catch (const WrongOption& error) {
      EXPECT_STREQ(error.what(), c.message);
    }
  }
}

}  // namespace
}  // namespace Engine
