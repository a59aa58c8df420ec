/*
 * Checks that packed rasters keep apart, fill their pages well and share a spot when they are
 * equal. The spots come in the order of the rasters, which ties each result to its input.
 */
#include "Tools/Atlas/Packer.hpp"

#include <gtest/gtest.h>

#include "Engine/Core/Random.hpp"

namespace Atlas {
namespace {

Raster Filled(int width, int height, uint32_t color) {
  return {{width, height, std::vector<uint32_t>(size_t(width) * size_t(height), color)}};
}

// Each raster has a colour of its own, so that an overlap leaves a wrong one behind.
TEST(PackerTest, NothingOverlapsAndBordersRepeatTheEdge) {
  Engine::Random dice(7);
  std::vector<Raster> rasters;
  // Colours start at 1, so that no raster has the 0 of a blank pixel.
  for (uint32_t i = 1; i <= 400; ++i) rasters.push_back(Filled(dice.Whole(1, 90), dice.Whole(1, 90), i));
  std::vector<const Raster*> pointers;
  for (const Raster& raster : rasters) pointers.push_back(&raster);

  Packer packer(pointers, 512);
  size_t room = 0, ink = 0;
  for (const Raster& page : packer.Pages()) {
    EXPECT_LE(std::max(page.width, page.height), 512);
    room += page.pixels.size();
  }
  for (size_t i = 0; i < rasters.size(); ++i) {
    Spot spot = packer.Spots()[i];
    const Raster& page = packer.Pages()[size_t(spot.page)];
    ink += rasters[i].pixels.size();
    // The range goes 2 pixels past every side, corners included, where the border must carry the
    // raster's colour too.
    for (int y = -2; y < rasters[i].height + 2; ++y)
      for (int x = -2; x < rasters[i].width + 2; ++x)
        ASSERT_EQ(page.At(spot.x + x, spot.y + y), i + 1) << "at " << x << ", " << y << " of " << i;
  }
  EXPECT_GT(double(ink) / double(room), 0.75);
}

TEST(PackerTest, EqualRastersShareTheirSpotAndEmptyOnesHaveNone) {
  // Both same and turned have 200 pixels of colour 5, but only the size of same matches, so turned
  // needs a spot of its own.
  Raster a = Filled(20, 10, 5), same = a, turned = Filled(10, 20, 5), empty;
  Packer packer({&a, &empty, &same, &turned}, 64);
  const std::vector<Spot>& spots = packer.Spots();
  EXPECT_EQ(std::pair(spots[0].x, spots[0].y), std::pair(spots[2].x, spots[2].y));
  EXPECT_NE(std::pair(spots[0].x, spots[0].y), std::pair(spots[3].x, spots[3].y));
  EXPECT_EQ(spots[1].page, -1);
}

}  // namespace
}  // namespace Atlas
