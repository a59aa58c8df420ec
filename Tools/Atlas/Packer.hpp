#pragma once
#include <vector>

#include "Tools/Atlas/Raster.hpp"

namespace Atlas {

// Where a raster's upper left texel lies.
struct Spot {
  int page = -1, x = 0, y = 0;
};

// Puts rasters onto as few pages as it can, none larger than `largest` texels a side. Each gets a border that
// repeats its edge, so that tiles join without a seam, and with it fills whole squares of four texels, so
// that a page can be halved twice without mixing neighbours. Empty ones get no page, equal ones share their
// spot.
class Packer {
 public:
  Packer(const std::vector<const Raster*>& rasters, int largest);

  const std::vector<Spot>& Spots() const { return _spots; }
  const std::vector<Raster>& Pages() const { return _pages; }

 private:
  // The lower rim of what is taken already: a step goes on to the right until the next one.
  struct Step {
    int x, y;
  };
  struct Skyline {
    int width, height;
    std::vector<Step> steps;

    bool Place(int wide, int high, Spot& spot);
  };

  void Paint(const Raster& raster, const Spot& spot);

  std::vector<Spot> _spots;
  std::vector<Raster> _pages;
};

}  // namespace Atlas
