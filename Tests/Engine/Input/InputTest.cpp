#include "Engine/Input/Input.hpp"

#include <gtest/gtest.h>

#include <string>

namespace Engine {
namespace {

// One letter for each thing that is fed: down, up, the focus is lost; a frame begins at each "|". One for
// what each frame sees: Down, held, Up, Taken away, or "." for nothing.
std::string Seen(std::string_view fed) {
  Input input;
  std::string seen;
  for (char what : fed) {
    if (what == 'd') input.PointerDown({});
    if (what == 'u') input.PointerUp({});
    if (what == 'l') input.ReleaseAll();
    if (what != '|') continue;
    input.BeginFrame();
    seen += input.WentDown()       ? 'D'
            : input.IsHeld()       ? 'h'
            : input.WasTakenAway() ? 'T'
            : input.WentUp()       ? 'U'
                                   : '.';
  }
  return seen;
}

TEST(InputTest, AFrameSeesOneChangeOfTheHandAndTheNextSeesTheRest) {
  const struct {
    std::string_view fed, seen;
  } cases[] = {
      {"d||u||", "DhU."},     {"du|||", "DU."},     {"d|ud|||u|", "DUDhU"},
      {"du|du||||", "DUDU."}, {"dud||u|", "DhU"},   {"d|l|u|", "DT."},  // the real release comes later
      {"dl|||", "DT."},       {"d|ld||u|", "DTDU"},
  };
  for (auto& [fed, seen] : cases) EXPECT_EQ(Seen(fed), seen) << fed;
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

}  // namespace
}  // namespace Engine
