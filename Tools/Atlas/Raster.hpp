#pragma once
#include <string>

#include "Engine/Graphics/Image.hpp"

namespace Atlas {

// Pixels with colours multiplied by alpha, and where they lie: x and y count right and down from the pivot of
// what they show.
struct Raster : Engine::Image {
  int x = 0, y = 0;

  bool IsEmpty() const { return pixels.empty(); }
};

// A part of a raster without its empty margins. One empty row stays on each side where there is one, so that
// edges are drawn smoothly.
Raster CutTrimmed(const Raster& from, int column, int row, int width, int height);

// Draws an SVG text with rsvg-convert. Throws with its complaint.
Raster Draw(const std::string& svg);

}  // namespace Atlas
