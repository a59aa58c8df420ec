/*
 * Reads the index of picture groups once, and packs and unpacks the pixels of their pages. A page
 * is cut into strips of rows that are packed one by one, and PackPage notes their lengths in the
 * page. UnpackPage finds the strips in the file by these lengths, so a page and its file must come
 * from the same packing. Bounds and edges are written as four numbers or as null, for which
 * ReadFour leaves the values as they were.
 */
#include "Engine/Graphics/AtlasIndex.hpp"

#include <libdeflate.h>
#include <zlib.h>

#include <future>

#include "Engine/Core/Console.hpp"
#include "Engine/Storage/Folders.hpp"
#include "Engine/Storage/ShippedFiles.hpp"

namespace Engine {
namespace {

constexpr int PackingEffort = 5;  // 1 to 9
constexpr size_t Workers = 3;     // for a page: the game may be running meanwhile

void ReadFour(const DataReader& from, float& a, float& b, float& c, float& d) {
  if (from.IsNull()) return;
  // A wrong type or count is reported before any value is touched.
  if (!from.IsList() || from.Count() != 4) return from.Expected("a list of four numbers");
  float* values[] = {&a, &b, &c, &d};
  for (size_t i = 0; i < 4; ++i) ReadData(from[i], *values[i]);
}

}  // namespace

const std::vector<AtlasGroup>& AtlasGroup::Shipped() {
  // Failures are caught inside the initializer, so it completes and the empty list stays for good.
  // An exception that left it would make the next call read the file again.
  static const std::vector<AtlasGroup> groups = []() -> std::vector<AtlasGroup> {
    try {
      std::filesystem::path path = Folders::Built() / "Pictures" / "index.json";
      std::optional<std::string> text = ShippedFiles::Read(path);
      if (!text) throw std::runtime_error(path.string() + " is missing");
      return FromJsonStrictly<std::vector<AtlasGroup>>(*text);
    } catch (...) {
      Console::Exception("Reading the list of pictures", std::current_exception());
      return {};
    }
  }();
  return groups;
}

std::string PackPixels(std::span<const uint32_t> pixels) {
  uLong size = pixels.size_bytes();
  // The most that this size can need, so compress2 doesn't run out of room. It sets packedSize to
  // the length used, to which the string is then cut.
  uLongf packedSize = compressBound(size);
  std::string packed(packedSize, '\0');
  if (compress2(reinterpret_cast<Bytef*>(packed.data()), &packedSize,
                reinterpret_cast<const Bytef*>(pixels.data()), size, PackingEffort) != Z_OK)
    throw std::runtime_error("no memory to pack pixels");
  packed.resize(packedSize);
  return packed;
}

Pixels UnpackPixels(std::string_view packed, size_t count) {
  Pixels pixels(count);
  // In a fifth of the time that zlib takes. As the last argument is null, fewer pixels are an error.
  std::unique_ptr<libdeflate_decompressor, decltype(&libdeflate_free_decompressor)> unpacker(
      libdeflate_alloc_decompressor(), libdeflate_free_decompressor);
  if (!unpacker || libdeflate_zlib_decompress(unpacker.get(), packed.data(), packed.size(), pixels.data(),
                                              count * sizeof(uint32_t), nullptr) != LIBDEFLATE_SUCCESS)
    throw std::runtime_error("damaged pixels");
  return pixels;
}

std::string PackPage(AtlasPage& page, std::span<const uint32_t> pixels) {
  std::string file;
  page.strips.clear();
  // Needs width x height pixels: a page of 600 rows gives strips of 256, 256 and 88.
  for (size_t strip = 0; !pixels.empty(); ++strip) {
    size_t count = size_t(page.width) * size_t(page.RowsOf(strip));
    std::string packed = PackPixels(pixels.first(count));
    pixels = pixels.subspan(count);
    page.strips.push_back(int64_t(packed.size()));
    file += packed;
  }
  return file;
}

std::vector<Pixels> UnpackPage(const AtlasPage& page, std::string_view packed) {
  std::vector<std::string_view> parts;
  for (int64_t length : page.strips) {
    // A negative length turns into a huge size_t and ends here too.
    if (size_t(length) > packed.size()) throw std::runtime_error("a file of pixels was cut");
    parts.push_back(packed.substr(0, size_t(length)));
    packed.remove_prefix(size_t(length));
  }
  std::vector<Pixels> strips(parts.size());
  std::future<void> workers[Workers];
  // Each worker takes every third strip, of seven the first one takes 0, 3 and 6, and writes to
  // elements of its own, so no lock is needed.
  for (size_t first = 0; first < Workers; ++first)
    workers[first] = std::async(std::launch::async, [&, first] {
      for (size_t i = first; i < parts.size(); i += Workers)
        strips[i] = UnpackPixels(parts[i], size_t(page.width) * size_t(page.RowsOf(i)));
    });
  for (std::future<void>& worker : workers) worker.wait();
  // Rethrows what a worker threw, once none uses the local vectors any more.
  for (std::future<void>& worker : workers) worker.get();
  return strips;
}

void ReadData(const DataReader& from, Bounds& bounds) {
  ReadFour(from, bounds.min.x, bounds.min.y, bounds.max.x, bounds.max.y);
}

void WriteData(DataWriter& to, const Bounds& bounds) {
  if (bounds.IsEmpty())
    to.text += "null";
  else
    WriteData(to, std::vector{bounds.min.x, bounds.min.y, bounds.max.x, bounds.max.y});
}

void ReadData(const DataReader& from, Picture::Edges& edges) {
  ReadFour(from, edges.left, edges.top, edges.right, edges.bottom);
}

void WriteData(DataWriter& to, const Picture::Edges& edges) {
  if (edges == Picture::Edges{})
    to.text += "null";
  else
    WriteData(to, std::vector{edges.left, edges.top, edges.right, edges.bottom});
}

}  // namespace Engine
