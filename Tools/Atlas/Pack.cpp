/*
 * Stores a drawing as a line of JSON followed by compressed pixels, and restores it. The head
 * lists place and size of each raster, which is all that UnpackDrawing has to divide the joined
 * pixels again, so both must go through the rasters in the same order.
 */
#include "Tools/Atlas/Pack.hpp"

#include <zlib.h>

#include <stdexcept>

namespace Atlas {

using nlohmann::json;

std::string PackPixels(const std::vector<uint32_t>& pixels) {
  uLong size = pixels.size() * sizeof(uint32_t);
  // Room for the worst case; compress2 then sets the true length, to which the string is cut.
  uLongf packedSize = compressBound(size);
  std::string packed(packedSize, '\0');
  if (compress2(reinterpret_cast<Bytef*>(packed.data()), &packedSize,
                reinterpret_cast<const Bytef*>(pixels.data()), size, 5) != Z_OK)
    throw std::runtime_error("can't pack pixels");
  packed.resize(packedSize);
  return packed;
}

// One line says what is in it, the packed pixels follow.
std::string PackDrawing(const Drawing& drawing) {
  json head{{"pictures", drawing.pictures}, {"figure", drawing.figure}, {"rasters", json::array()}};
  std::vector<uint32_t> pixels;
  for (const Raster& raster : drawing.pixels) {
    head["rasters"].push_back({raster.x, raster.y, raster.width, raster.height});
    pixels.insert(pixels.end(), raster.pixels.begin(), raster.pixels.end());
  }
  return head.dump() + "\n" + PackPixels(pixels);
}

Drawing UnpackDrawing(const std::string& packed) {
  // dump() without indentation writes no line break and escapes those in strings, so the first one
  // ends the head.
  size_t start = packed.find('\n') + 1;
  json head = json::parse(packed.substr(0, start));
  Drawing drawing{head["pictures"], {}, head["figure"]};
  size_t count = 0;
  for (const json& area : head["rasters"]) {
    drawing.pixels.push_back({{area[2], area[3], {}}, area[0], area[1]});
    count += size_t(drawing.pixels.back().width) * size_t(drawing.pixels.back().height);
  }
  std::vector<uint32_t> pixels(count);
  uLongf size = count * sizeof(uint32_t);
  // `size` goes in as the room and comes back as the bytes written, so data that is too short is
  // noticed as well.
  if (uncompress(reinterpret_cast<Bytef*>(pixels.data()), &size,
                 reinterpret_cast<const Bytef*>(&packed[start]), packed.size() - start) != Z_OK ||
      size != count * sizeof(uint32_t))
    throw std::runtime_error("a file of the cache is damaged: delete it");
  auto next = pixels.begin();
  for (Raster& raster : drawing.pixels) {
    auto end = next + ptrdiff_t(raster.width) * raster.height;
    raster.pixels.assign(next, end);
    next = end;
  }
  return drawing;
}

}  // namespace Atlas
