#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "Engine/Graphics/Picture.hpp"

namespace Engine {

// A piece of a figure that moves by itself. Lengths are pixels of the drawing (120 a unit of the world), y
// up; angles are degrees against the clock. Animations change `position` and `angle` and nothing else.
struct FigurePart {
  std::string name;  // "arm-front"
  int parent = -1;   // an earlier part, or -1: the figure itself
  const Picture* picture =
      nullptr;    // drawn around the pivot; none for a part that only holds others or a place
  Vec2 position;  // of the pivot, in the parent's space
  float angle = 0;
  int order = 0;        // in which the parts are drawn, 0 first; a child may lie behind its parent
  bool hidden = false;  // with all below it, until somebody shows it: the faces that aren't worn
};

// How a drawing is put together from its parts. Parents stand before their children.
struct Figure {
  std::string name;
  std::vector<FigurePart> parts;

  const FigurePart* Find(std::string_view part) const;
};

class Figures {
 public:
  // "crew-hero". A drawing without parts is a figure of one part. An unknown name is logged once and gives a
  // figure of the stand-in picture.
  static const Figure& Find(std::string_view name);
  static bool Has(std::string_view name);
};

}  // namespace Engine
