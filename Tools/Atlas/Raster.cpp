/*
 * Renders SVG text with rsvg-convert and cuts rasters out of the result. Draw passes the text
 * through a temporary file, decodes the PNG from the program's output and multiplies the colours
 * by alpha. CutTrimmed takes a cell from such a raster without its empty rim, and carries the
 * position along.
 */
#include "Tools/Atlas/Raster.hpp"

#include <png.h>
#include <stdlib.h>
#include <unistd.h>

#include <cstdio>
#include <filesystem>
#include <stdexcept>

namespace Atlas {
namespace {

constexpr uint32_t FaintestAlpha = 3;  // of 255; what is fainter counts as empty

uint32_t MultiplyByAlpha(uint32_t pixel) {
  uint32_t alpha = pixel >> 24, result = alpha << 24;
  // Adding 127 rounds to the nearest: 200 at alpha 128 gives 25727 / 255, so 100.
  for (int shift = 0; shift < 24; shift += 8) result |= ((pixel >> shift & 255) * alpha + 127) / 255 << shift;
  return result;
}

// A file with this content that is gone with the object.
class TemporaryFile {
 public:
  explicit TemporaryFile(const std::string& content)
      : _path(std::filesystem::temp_directory_path() / "atlas-XXXXXX") {
    // Replaces the X's in `_path` itself, which then holds the real name.
    int file = mkstemp(_path.data());
    bool written = file >= 0 && write(file, content.data(), content.size()) == ssize_t(content.size());
    if (file >= 0) close(file);
    if (!written) throw std::runtime_error("can't write " + _path);
  }
  ~TemporaryFile() { unlink(_path.c_str()); }
  TemporaryFile(const TemporaryFile&) = delete;

  const std::string& Path() const { return _path; }

 private:
  std::string _path;
};

std::string OutputOf(const std::string& command) {
  FILE* pipe = popen(command.c_str(), "r");
  if (!pipe) throw std::runtime_error("can't start " + command);
  std::string output;
  char buffer[1 << 16];
  while (size_t read = fread(buffer, 1, sizeof buffer, pipe)) output.append(buffer, read);
  // Reached only after the output has ended; any status but 0 counts as a failure, even if there
  // was output.
  if (pclose(pipe) != 0) throw std::runtime_error("failed: " + command);
  return output;
}

}  // namespace

Raster Draw(const std::string& svg) {
  // Must outlive the command that reads it.
  TemporaryFile file(svg);
  std::string png = OutputOf("rsvg-convert --unlimited '" + file.Path() + "'");
  png_image image{};
  image.version = PNG_IMAGE_VERSION;
  Raster raster;
  if (png_image_begin_read_from_memory(&image, png.data(), png.size())) {
    image.format = PNG_FORMAT_RGBA;
    raster.width = int(image.width);
    raster.height = int(image.height);
    raster.pixels.resize(size_t(raster.width) * size_t(raster.height));
    png_image_finish_read(&image, nullptr, raster.pixels.data(), 0, nullptr);
  }
  // libpng notes errors in the image, so one check covers both calls above.
  if (image.warning_or_error & PNG_IMAGE_ERROR) throw std::runtime_error(image.message);
  for (uint32_t& pixel : raster.pixels) pixel = MultiplyByAlpha(pixel);
  return raster;
}

Raster CutTrimmed(const Raster& from, int column, int row, int width, int height) {
  // Starts inside out, so that the first visible texel sets all sides; `right` stays -1 if there
  // is none.
  int left = width, top = height, right = -1, bottom = -1;
  for (int y = 0; y < height; ++y) {
    for (int x = 0; x < width; ++x) {
      if (from.At(column + x, row + y) >> 24 < FaintestAlpha) continue;
      left = std::min(left, x), right = std::max(right, x);
      top = std::min(top, y), bottom = y;
    }
  }
  if (right < 0) return {};
  // Keeps one texel around the ink where the cell has it, and makes right and bottom exclusive:
  // ink in columns 3 to 5 of 10 gives 2 to 7, five columns.
  left = std::max(left - 1, 0), top = std::max(top - 1, 0);
  right = std::min(right + 2, width), bottom = std::min(bottom + 2, height);

  Raster cut{{right - left, bottom - top, {}}, from.x + column + left, from.y + row + top};
  cut.pixels.reserve(size_t(cut.width) * size_t(cut.height));
  for (int y = top; y < bottom; ++y) {
    auto first = from.pixels.begin() + (row + y) * ptrdiff_t(from.width) + column + left;
    cut.pixels.insert(cut.pixels.end(), first, first + cut.width);
  }
  return cut;
}

}  // namespace Atlas
