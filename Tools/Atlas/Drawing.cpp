/*
 * Turns the text of an SVG into trimmed rasters with their descriptions, and such a result into
 * one string and back. Rasterise parses the text; if parts are wanted, Dissection walks the tree
 * depth first and sorts its shapes into pieces, each seen from the pivot of its part. DrawPieces
 * then renders all pieces on one sheet and cuts them out, so the renderer runs once for a drawing.
 * Pieces, rasters and pictures share one index, which the parts of the figure also store, so no
 * step may reorder them.
 */
#include "Tools/Atlas/Drawing.hpp"

#include <fmt/format.h>

#include <boost/property_tree/xml_parser.hpp>
#include <sstream>
#include <stdexcept>

#include "Engine/Core/Math.hpp"

namespace Atlas {
namespace {

using boost::property_tree::ptree;
using Engine::Affine;
using Engine::Bounds;
using Engine::Vec2;

// Only a limit for starting a new row in DrawPieces: a single wider piece still gets its place,
// and the sheet grows.
constexpr int SheetWidth = 8192;

// A missing attribute reads as an empty string, so callers needn't ask whether it exists.
std::string Attribute(const ptree& element, const char* name) {
  return element.get(std::string("<xmlattr>.") + name, "");
}

bool IsPart(const ptree& element) { return Attribute(element, "id").find('.') != std::string::npos; }

// One picture to be drawn, with the axes of SVG: y down, angles with the clock.
struct Piece {
  std::string name;
  ptree ink;
  // May be far too large: CutTrimmed takes away what stays empty.
  Bounds area;  // that holds all its ink, seen from the pivot
  bool isPart;
};

// Takes a figure apart. Drawing order is the order in the file, so what a part draws after its children, or
// the figure beside its parts, becomes a part of its own: "still-1", "still-2".
class Dissection {
 public:
  Dissection(const ptree& svg, const Bounds& box) : _box(box) { Split(svg, -1, {}); }

  // Stills alone don't count: a drawing without a dotted id gives only "still-1" and is treated as
  // a simple one.
  bool HasParts() const { return int(parts.size()) > _stills; }

  std::vector<Piece> pieces;
  std::vector<Engine::AtlasPart> parts;

 private:
  // `place` leads from the coordinates of this element to those of the drawing, `owner` is the
  // index of its part, or -1 at the top.
  void Split(const ptree& element, int owner, const Affine& place) {
    int piece = -1;
    for (const auto& [tag, child] : element) {
      // Definitions reach every piece through CollectDefinitions. The attributes must not become
      // ink, as AddPart has read the transform already.
      if (tag == "<xmlattr>" || tag == "defs" || tag == "clipPath") continue;
      if (IsPart(child)) {
        // What follows a child part must be drawn over it, so it can't join the ink from before.
        piece = -1;
        AddPart(child, owner, place);
      } else {
        if (piece < 0) piece = BeginPiece(owner, place);
        pieces[size_t(piece)].ink.push_back({tag, child});
      }
    }
  }

  void AddPart(const ptree& element, int owner, const Affine& place) {
    std::string id = Attribute(element, "id"), transform = Attribute(element, "transform");
    float x, y, turn = 0;
    // The rotation may be left out, then `turn` stays 0. Numbers must be parted by spaces:
    // "translate(3,4)" yields one value and throws.
    if (std::sscanf(transform.c_str(), "translate(%f %f) rotate(%f)", &x, &y, &turn) < 2)
      throw std::runtime_error(id + " needs transform=\"translate(x y) rotate(angle)\"");
    // Signs change because the figure has y up and angles against the clock. The order is
    // provisional: BeginPiece replaces it when the part gets ink of its own.
    parts.push_back({.name = id.substr(id.find('.') + 1),
                     .parent = owner,
                     .x = x,
                     .y = -y,
                     .angle = -turn,
                     .order = _order++,
                     .hidden = Attribute(element, "display") == "none"});
    // Passes an index, not a reference, since the parts added below may move the vector's
    // elements.
    Split(element, int(parts.size()) - 1, place * Affine::Make({x, y}, turn, {1, 1}));
  }

  // The first ink of a part becomes its own picture, later ink a still below it. A hull with a
  // path, a gun and another path gives hull (picture 0, order 1), gun (1, 3) and still-1 (2, 4):
  // orders rise, with gaps where AddPart's numbers were replaced.
  int BeginPiece(int owner, const Affine& place) {
    if (owner < 0 || parts[size_t(owner)].picture >= 0) {
      parts.push_back({.name = fmt::format("still-{}", ++_stills), .parent = owner});
      owner = int(parts.size()) - 1;
    }
    // Taken only after the push_back above, which could leave an earlier reference dangling.
    Engine::AtlasPart& part = parts[size_t(owner)];
    part.picture = int(pieces.size());
    part.order = _order++;
    // The visible box as the part sees it: with a box from 0 to 100 and a part moved by 30, x runs
    // from -30 to 70.
    pieces.push_back({part.name, {}, place.Inverse().Around(_box), true});
    return part.picture;
  }

  Bounds _box;
  int _order = 0, _stills = 0;
};

// What may be referred to from any part: clips, gradients, reused shapes.
void CollectDefinitions(const ptree& element, ptree& definitions) {
  for (const auto& [tag, child] : element) {
    // An element with an id is copied whole and not searched further. Parts are searched but not
    // copied, or their ink would appear among the definitions.
    if (child.count("<xmlattr>") && child.get_child("<xmlattr>").count("id") && !IsPart(child))
      definitions.push_back({tag, child});
    else
      CollectDefinitions(child, definitions);
  }
}

// The texels that a piece may touch, as a raster without pixels.
Raster CellOf(const Piece& piece, float scale) {
  // Whole drawings end at their box: neighbouring tiles continue there.
  float margin = piece.isPart ? 1 : -0.01f;
  // For a whole drawing the negative margin absorbs rounding errors: a right edge at 100.001 still
  // ends at 100, not 101. A part gets a spare texel on each side for soft edges.
  int left = int(std::floor(piece.area.min.x * scale - margin)),
      right = int(std::ceil(piece.area.max.x * scale + margin));
  int top = int(std::floor(piece.area.min.y * scale - margin)),
      bottom = int(std::ceil(piece.area.max.y * scale + margin));
  return {{right - left, bottom - top, {}}, left, top};
}

// Draws all pieces beside each other in one go, and cuts them out.
std::vector<Raster> DrawPieces(const std::vector<Piece>& pieces, const ptree& definitions, float scale) {
  struct Cell {
    Raster area;
    int x, y;
  };
  std::vector<Cell> cells;
  int x = 0, y = 0, width = 0, height = 0;
  ptree sheet;
  sheet.put("<xmlattr>.xmlns", "http://www.w3.org/2000/svg");
  sheet.put_child("defs", definitions);
  for (const Piece& piece : pieces) {
    Raster area = CellOf(piece, scale);
    // Rows start below the lowest cell so far. After a cell of 5000 texels one of 4000 would end
    // at 9000, so it moves to x 0. The test for x > 0 keeps an oversized first cell from opening
    // another row.
    if (x > 0 && x + area.width > SheetWidth) x = 0, y = height;
    ptree cell = piece.ink;
    cell.put("<xmlattr>.x", x);
    cell.put("<xmlattr>.y", y);
    cell.put("<xmlattr>.width", area.width);
    cell.put("<xmlattr>.height", area.height);
    // Maps the piece's own coordinates onto its cell at exactly `scale` texels a unit: a cell from
    // -1, 102 wide, at scale 2 shows 51 units from -0.5.
    cell.put("<xmlattr>.viewBox", fmt::format("{} {} {} {}", float(area.x) / scale, float(area.y) / scale,
                                              float(area.width) / scale, float(area.height) / scale));
    sheet.push_back({"svg", cell});
    cells.push_back({area, x, y});
    width = std::max(width, x + area.width);
    height = std::max(height, y + area.height);
    x += area.width;
  }
  sheet.put("<xmlattr>.width", width);
  sheet.put("<xmlattr>.height", height);

  ptree document;
  document.push_back({"svg", sheet});
  std::ostringstream text;
  write_xml(text, document);
  Raster drawn = Draw(text.str());
  std::vector<Raster> rasters;
  for (const Cell& cell : cells) {
    // Cancels the place on the sheet, so that the cut raster counts from the pivot: with the area
    // at -5 and the cell at 300 this is -305, and ink 2 texels into the cell ends up at -3.
    drawn.x = cell.area.x - cell.x;
    drawn.y = cell.area.y - cell.y;
    rasters.push_back(CutTrimmed(drawn, cell.x, cell.y, cell.area.width, cell.area.height));
  }
  return rasters;
}

// The same with y up, seen from a new pivot.
Bounds TurnedUp(const Bounds& bounds, Vec2 pivot) {
  // The flip swaps the ends of y: 10 to 30 with the pivot at 50 becomes 20 to 40.
  return {{bounds.min.x - pivot.x, pivot.y - bounds.max.y}, {bounds.max.x - pivot.x, pivot.y - bounds.min.y}};
}

}  // namespace

Drawing Rasterise(const std::string& text, const DrawingOptions& options) {
  std::istringstream stream(text);
  ptree document;
  // Comments would be nodes of the tree, and Split would begin pieces without ink for them.
  read_xml(stream, document,
           boost::property_tree::xml_parser::trim_whitespace | boost::property_tree::xml_parser::no_comments);
  const ptree& svg = document.get_child("svg");
  float x, y, width, height;
  if (std::sscanf(Attribute(svg, "viewBox").c_str(), "%f %f %f %f", &x, &y, &width, &height) != 4)
    throw std::runtime_error("the drawing needs a viewBox");
  Bounds box{{x, y}, {x + width, y + height}};

  Drawing drawing;
  std::vector<Piece> pieces;
  if (options.parts) {
    Dissection dissection(svg, box);
    if (dissection.HasParts()) {
      pieces = std::move(dissection.pieces);
      drawing.figure = {options.name, std::move(dissection.parts)};
    }
  }
  // A drawing without parts is drawn whole even if only parts were asked for, so there is at least
  // one picture.
  if (options.whole || pieces.empty()) {
    // Added last, so that the picture indices in the figure's parts stay right. The root's
    // attributes go because DrawPieces gives the cell its own.
    Piece& whole = pieces.emplace_back(Piece{"", svg, box, false});
    whole.ink.erase("<xmlattr>");
  }
  ptree definitions;
  CollectDefinitions(svg, definitions);
  drawing.rasters = DrawPieces(pieces, definitions, options.scale);
  for (size_t i = 0; i < pieces.size(); ++i) {
    const Raster& raster = drawing.rasters[i];
    std::string name = pieces[i].isPart ? options.name + "." + pieces[i].name : options.name;
    Vec2 pivot = options.pivotInMiddle ? box.Center() : Vec2{};
    // Stays as it is for a piece without visible ink; otherwise texels are divided by the scale to
    // get units of the drawing.
    Bounds drawn;
    if (!raster.IsEmpty()) {
      drawn.Add(Vec2{float(raster.x), float(raster.y)} / options.scale);
      drawn.Add(Vec2{float(raster.x + raster.width), float(raster.y + raster.height)} / options.scale);
      drawn = TurnedUp(drawn, pivot);
    }
    drawing.pictures.push_back({.name = name,
                                .width = raster.width,
                                .height = raster.height,
                                .drawn = drawn,
                                .box = pieces[i].isPart ? drawn : TurnedUp(box, pivot)});
  }
  return drawing;
}

// One line of JSON, then the pixels of all pictures.
std::string Pack(const Drawing& drawing) {
  // Sizes stand in the pictures, so the pixels need no separators. The x and y of the rasters
  // aren't kept; `drawn` already holds what came from them.
  std::vector<uint32_t> pixels;
  for (const Raster& raster : drawing.rasters)
    pixels.insert(pixels.end(), raster.pixels.begin(), raster.pixels.end());
  return Engine::ToJson(drawing) + "\n" + Engine::PackPixels(pixels);
}

Drawing Unpack(std::string_view packed) {
  // The first line break ends the JSON, so the JSON itself must not contain one.
  size_t line = packed.find('\n'), count = 0;
  auto drawing = Engine::FromJsonStrictly<Drawing>(packed.substr(0, line));
  for (const Engine::AtlasPicture& picture : drawing.pictures)
    count += size_t(picture.width) * size_t(picture.height);
  Engine::Pixels pixels = Engine::UnpackPixels(packed.substr(line + 1), count);
  auto next = pixels.begin();
  for (const Engine::AtlasPicture& picture : drawing.pictures) {
    // Pixels are handed out in the order in which Pack joined them. An empty picture takes none.
    auto end = next + ptrdiff_t(picture.width) * picture.height;
    drawing.rasters.push_back({{picture.width, picture.height, {next, end}}});
    next = end;
  }
  return drawing;
}

}  // namespace Atlas
