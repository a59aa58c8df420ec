/*
 * Reads and writes PNG through libpng's simplified interface.
 */
#include "Engine/Graphics/Image.hpp"

#include <png.h>

#include <stdexcept>

namespace Engine {

std::optional<Image> ReadPng(std::string_view bytes, int longestSide) {
  png_image png{};
  png.version = PNG_IMAGE_VERSION;
  if (!png_image_begin_read_from_memory(&png, bytes.data(), bytes.size())) return std::nullopt;
  // The size is known from the header, so a picture that is too large is refused before room for
  // its pixels is made. Without a call to finish_read, the reader has to be freed by hand.
  if (std::max(png.width, png.height) > png_uint_32(longestSide)) return png_image_free(&png), std::nullopt;
  png.format = PNG_FORMAT_RGBA;
  Image image{int(png.width), int(png.height), std::vector<uint32_t>(size_t(png.width) * png.height)};
  if (!png_image_finish_read(&png, nullptr, image.pixels.data(), 0, nullptr)) return std::nullopt;
  return image;
}

void WritePng(const std::string& path, const Image& image) {
  std::vector<uint8_t> rgb;
  rgb.reserve(image.pixels.size() * 3);
  // Takes red, green and blue from the low bytes and drops alpha: 0xFF4AC6FF becomes FF, C6, 4A.
  for (uint32_t pixel : image.pixels)
    for (int shift : {0, 8, 16}) rgb.push_back(uint8_t(pixel >> shift));
  png_image png{};
  png.version = PNG_IMAGE_VERSION;
  png.width = png_uint_32(image.width);
  png.height = png_uint_32(image.height);
  png.format = PNG_FORMAT_RGB;
  if (!png_image_write_to_file(&png, path.c_str(), 0, rgb.data(), 0, nullptr))
    throw std::runtime_error("can't write " + path + ": " + png.message);
}

}  // namespace Engine
