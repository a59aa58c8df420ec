/*
 * Checks that a newcomer gets the roomiest place between two bounds, given the places already
 * taken and the width he needs.
 */
#include "Features/Enemies/Factory/LevelAreaService.hpp"

#include <gmock/gmock.h>

namespace Game {
namespace {

TEST(LevelAreaTest, NewcomersStandWhereThereIsMostRoom) {
  struct Case {
    std::vector<float> taken;
    float from, to, width, place;
  } cases[] = {
      {{}, 1, 4, 1, 2.5f},                                                           // the middle
      {{1.5f, 3.5f}, 1, 4, 1, 2.5f},                                                 // between the two
      {{2}, 1, 4, 0.5f, 2.5f},                                                       // beside the other
      {{3}, 1, 4, 0.5f, 2.5f},       {{1, 4}, 1, 4, 1, 2.5f}, {{8}, 1, 4, 1, 2.5f},  // too far away to count
  };
  for (const Case& c : cases) {
    LevelAreaService area;
    // The address of x serves as the key of the place, so the loop must go by reference: a copy
    // could give the same address to several places.
    for (const float& x : c.taken) area.AddPosition(&x, x);
    EXPECT_FLOAT_EQ(area.GetBestAvailableXPos(c.from, c.to, c.width, &area), c.place);
  }
}

}  // namespace
}  // namespace Game
