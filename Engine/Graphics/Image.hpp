#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace Engine {

// Pixels in memory, as 0xAABBGGRR, first row on top.
struct Image {
  int width = 0, height = 0;
  std::vector<uint32_t> pixels;

  uint32_t At(int x, int y) const { return pixels[size_t(y) * size_t(width) + size_t(x)]; }
};

// Nothing for what is no PNG, or has a longer side than that.
std::optional<Image> ReadPng(std::string_view bytes, int longestSide);
// Writes an opaque picture; throws when the file can't be written.
void WritePng(const std::string& path, const Image& image);

}  // namespace Engine
