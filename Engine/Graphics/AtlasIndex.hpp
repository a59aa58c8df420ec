#pragma once
#include <algorithm>
#include <cstdint>
#include <span>
#include <string>
#include <vector>

#include "Engine/Data/Json.hpp"
#include "Engine/Graphics/Picture.hpp"
#include "Engine/Graphics/Pixels.hpp"

namespace Engine {

// What Tools/Atlas writes beside the pages of pixels, Built/Pictures/index.json: one entry for each group of
// pictures that is loaded together. Lengths and places are meant as in Picture and FigurePart.

// A file of pixels, colours multiplied by alpha. It is packed in strips, so that several threads can unpack
// it.
struct AtlasPage {
  static constexpr int StripRows = 256;

  std::string file;
  int width = 0, height = 0;
  std::vector<int64_t> strips;  // their lengths in the file

  int RowsOf(size_t strip) const { return std::min(StripRows, height - int(strip) * StripRows); }
};
BOOST_DESCRIBE_STRUCT(AtlasPage, (), (file, width, height, strips))

struct AtlasPicture {
  std::string name;
  int page = -1;                            // none for an empty drawing
  int x = 0, y = 0, width = 0, height = 0;  // texels, from the page's upper left corner
  Bounds drawn, box;
  Picture::Edges slice, padding;
};
BOOST_DESCRIBE_STRUCT(AtlasPicture, (), (name, page, x, y, width, height, drawn, box, slice, padding))

struct AtlasPart {
  std::string name;
  int parent = -1;
  int picture = -1;  // index in its group
  float x = 0, y = 0, angle = 0;
  int order = 0;
  bool hidden = false;
};
BOOST_DESCRIBE_STRUCT(AtlasPart, (), (name, parent, picture, x, y, angle, order, hidden))

struct AtlasFigure {
  std::string name;
  std::vector<AtlasPart> parts;
};
BOOST_DESCRIBE_STRUCT(AtlasFigure, (), (name, parts))

struct AtlasGroup {
  std::string name;
  std::vector<AtlasPage> pages;
  std::vector<AtlasPicture> pictures;
  std::vector<AtlasFigure> figures;

  // All groups of the game, read on first use. Without the file it logs an error and there are none.
  static const std::vector<AtlasGroup>& Shipped();
};
BOOST_DESCRIBE_STRUCT(AtlasGroup, (), (name, pages, pictures, figures))

std::string PackPixels(std::span<const uint32_t> pixels);
// Throws unless there are as many pixels as expected.
Pixels UnpackPixels(std::string_view packed, size_t count);

// The content of a page's file. Notes its strips in the page.
std::string PackPage(AtlasPage& page, std::span<const uint32_t> pixels);
// The pixels of each strip, from the top.
std::vector<Pixels> UnpackPage(const AtlasPage& page, std::string_view packed);

// [left, bottom, right, top], and nothing for empty ones.
void ReadData(const DataReader& from, Bounds& bounds);
void WriteData(DataWriter& to, const Bounds& bounds);
// [left, top, right, bottom], and nothing if all are 0.
void ReadData(const DataReader& from, Picture::Edges& edges);
void WriteData(DataWriter& to, const Picture::Edges& edges);

}  // namespace Engine
