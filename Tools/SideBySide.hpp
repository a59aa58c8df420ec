/*
 * Joins pictures from left to right by copying them row by row into one wide image. The list must
 * not be empty, because the height is taken from its first picture.
 */
#pragma once
#include <algorithm>

#include "Engine/Graphics/Image.hpp"

// One picture of several of the same height.
inline Engine::Image SideBySide(const std::vector<Engine::Image>& images) {
  Engine::Image all{0, images[0].height, {}};
  for (const Engine::Image& image : images) all.width += image.width;
  all.pixels.resize(size_t(all.width) * size_t(all.height));
  // Left edge of the current picture in the result: after one of width 540 the next begins at 540.
  int x = 0;
  for (const Engine::Image& image : images) {
    for (int y = 0; y < image.height; ++y)
      std::copy_n(&image.pixels[size_t(y) * size_t(image.width)], image.width,
                  &all.pixels[size_t(y) * size_t(all.width) + size_t(x)]);
    x += image.width;
  }
  return all;
}
