#pragma once
#include <filesystem>
#include <string>
#include <vector>

#include "Engine/Graphics/AtlasIndex.hpp"
#include "Tools/Atlas/Raster.hpp"

namespace Atlas {

// An SVG file as pictures: the whole drawing, its parts, or both.
struct Drawing {
  std::vector<Engine::AtlasPicture> pictures;  // not on a page yet
  Engine::AtlasFigure figure;   // its parts refer to the pictures above; none for a simple drawing
  std::vector<Raster> rasters;  // one a picture

  static constexpr size_t UnstoredMembers = 1;  // rasters
};
BOOST_DESCRIBE_STRUCT(Drawing, (), (pictures, figure))

struct DrawingOptions {
  std::string name;
  float scale = 1;  // texels for each pixel of the drawing
  bool whole = true;
  bool parts = false;          // each group with the id FILE.part becomes a picture of its own
  bool pivotInMiddle = false;  // else at the drawing's 0,0
};

Drawing Rasterise(const std::string& svg, const DrawingOptions& options);

// As one text, for the cache.
std::string Pack(const Drawing& drawing);
Drawing Unpack(std::string_view packed);

}  // namespace Atlas
