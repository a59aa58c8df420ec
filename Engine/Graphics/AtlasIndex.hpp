#pragma once
#include <array>
#include <nlohmann/json.hpp>
#include <string>
#include <vector>

namespace Engine {

// What Tools/Atlas writes beside the pages of pixels, Built/Pictures/index.json: one entry a group of
// pictures that is loaded together. Lengths are pixels of the drawings, y up, as in Picture and FigurePart.

// A file of RGBA rows, colours multiplied by alpha, packed by zlib.
struct AtlasPage {
  std::string file;
  int width = 0, height = 0;
};

struct AtlasPicture {
  using Box =
      std::array<float, 4>;  // left, bottom, right, top; of slice and padding the lengths at each edge

  std::string name;
  int page = -1;                // none for an empty drawing
  std::array<int, 4> texels{};  // x and y of the upper left one, width, height
  Box drawn{}, box{}, slice{}, padding{};
};

struct AtlasPart {
  std::string name;
  int parent = -1;
  int picture = -1;  // index in its group
  float x = 0, y = 0, angle = 0;
  int order = 0;
  bool hidden = false;
};

struct AtlasFigure {
  std::string name;
  std::vector<AtlasPart> parts;
};

struct AtlasGroup {
  std::string name;
  std::vector<AtlasPage> pages;
  std::vector<AtlasPicture> pictures;
  std::vector<AtlasFigure> figures;

  // All groups of the game, read on first use. Without the file it logs an error and there are none.
  static const std::vector<AtlasGroup>& Shipped();
};

NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE(AtlasPage, file, width, height)
NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE(AtlasPicture, name, page, texels, drawn, box, slice, padding)
NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE(AtlasPart, name, parent, picture, x, y, angle, order, hidden)
NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE(AtlasFigure, name, parts)
NLOHMANN_DEFINE_TYPE_NON_INTRUSIVE(AtlasGroup, name, pages, pictures, figures)

}  // namespace Engine
