/*
 * Places rasters on pages and paints them there. The constructor sorts them by size, asks the
 * skyline of each page in turn for room, then crops the pages to what is used and paints. Until
 * painting is done, spots mean the corner of the room with its border; afterwards they mean the
 * raster itself.
 */
#include "Tools/Atlas/Packer.hpp"

#include <algorithm>
#include <map>
#include <numeric>
#include <stdexcept>
#include <tuple>

namespace Atlas {
namespace {

constexpr int Border = 2;  // texels on each side
// RoomFor rounds up to it: a length of 4 takes 8 texels, a length of 5 takes 12.
constexpr int Square = 4;

// The room that a raster takes along one axis.
constexpr int RoomFor(int length) { return (length + 2 * Border + Square - 1) / Square * Square; }

}  // namespace

// The lowest free place, the left one of equals.
bool Packer::Skyline::Place(int wide, int high, Spot& spot) {
  size_t first = 0, last = 0;
  // The full height stands for "nothing found". Steps are sorted by x, so the search ends at the
  // first from which the width no longer fits.
  spot.y = height;
  for (size_t i = 0; i < steps.size() && steps[i].x + wide <= width; ++i) {
    int y = 0;
    size_t end = i;
    for (; end < steps.size() && steps[end].x < steps[i].x + wide; ++end) y = std::max(y, steps[end].y);
    if (y + high <= height && y < spot.y) spot.x = steps[i].x, spot.y = y, first = i, last = end;
  }
  if (spot.y == height) return false;

  // What sticks out of the last covered step keeps its old rim. On an empty page, 8 by 12 turns
  // the step (0,0) into (0,12) and (8,0).
  int right = spot.x + wide, below = steps[last - 1].y;
  bool reachesNext = right == (last < steps.size() ? steps[last].x : width);
  steps.erase(steps.begin() + ptrdiff_t(first), steps.begin() + ptrdiff_t(last));
  // Both go in at the same index, so the right one must come first.
  if (!reachesNext) steps.insert(steps.begin() + ptrdiff_t(first), {right, below});
  steps.insert(steps.begin() + ptrdiff_t(first), {spot.x, spot.y + high});
  return true;
}

Packer::Packer(const std::vector<const Raster*>& rasters, int largest) : _spots(rasters.size()) {
  std::vector<size_t> order(rasters.size());
  std::iota(order.begin(), order.end(), size_t(0));
  // Tall ones first, then wide ones; the index makes the order the same in each run.
  auto size = [&](size_t i) { return std::tuple(-rasters[i]->height, -rasters[i]->width, i); };
  std::sort(order.begin(), order.end(), [&](size_t a, size_t b) { return size(a) < size(b); });

  std::vector<Skyline> skylines;
  std::map<std::pair<int, std::vector<uint32_t>>, Spot> known;
  for (size_t index : order) {
    const Raster& raster = *rasters[index];
    if (raster.IsEmpty()) continue;
    // The height needn't be in the key: it follows from the width and the number of pixels.
    auto [same, isNew] = known.try_emplace({raster.width, raster.pixels});
    Spot& spot = same->second;
    if (isNew) {
      int wide = RoomFor(raster.width), high = RoomFor(raster.height);
      if (wide > largest || high > largest) throw std::runtime_error("a picture is larger than a page");
      // Ends at the latest on a new page, since the check above ensures that the room fits an
      // empty one.
      for (spot.page = 0;; ++spot.page) {
        if (size_t(spot.page) == skylines.size()) skylines.push_back({largest, largest, {{0, 0}}});
        if (skylines[size_t(spot.page)].Place(wide, high, spot)) break;
      }
    }
    _spots[index] = spot;
  }

  _pages.resize(skylines.size());
  for (size_t i = 0; i < rasters.size(); ++i) {
    if (_spots[i].page < 0) continue;
    Raster& page = _pages[size_t(_spots[i].page)];
    page.width = std::max(page.width, _spots[i].x + RoomFor(rasters[i]->width));
    page.height = std::max(page.height, _spots[i].y + RoomFor(rasters[i]->height));
  }
  for (Raster& page : _pages) page.pixels.resize(size_t(page.width) * size_t(page.height));
  for (size_t i = 0; i < rasters.size(); ++i) {
    if (_spots[i].page < 0) continue;
    Paint(*rasters[i], _spots[i]);
    // Only after Paint, which needs the corner of the room. Equal rasters paint the same room
    // again, but each has its own copy of the spot to shift.
    _spots[i].x += Border, _spots[i].y += Border;
  }
}

// Clamping repeats the outermost texels through the border and the rounding behind it.
void Packer::Paint(const Raster& raster, const Spot& spot) {
  Raster& page = _pages[size_t(spot.page)];
  for (int y = 0; y < RoomFor(raster.height); ++y)
    for (int x = 0; x < RoomFor(raster.width); ++x)
      page.pixels[size_t(spot.y + y) * size_t(page.width) + size_t(spot.x + x)] = raster.At(
          std::clamp(x - Border, 0, raster.width - 1), std::clamp(y - Border, 0, raster.height - 1));
}

}  // namespace Atlas
