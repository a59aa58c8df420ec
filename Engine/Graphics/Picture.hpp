#pragma once
#include <string>

#include "Engine/Core/Math.hpp"

namespace Engine {

class Texture;

// One drawing out of an atlas. Lengths are pixels of the drawing, y up: 120 of them are one unit of the
// world, one of them is one unit of the interface's layout.
struct Picture {
  // Distances of the nine-slice lines from the edges; all 0 for a picture that is simply stretched.
  struct Edges {
    float left = 0, top = 0, right = 0, bottom = 0;
    bool operator==(const Edges&) const = default;
  };

  std::string name;
  const Texture* texture = nullptr;
  Bounds uv;     // of the part below, min at its lower left corner
  Bounds drawn;  // the part that isn't empty, seen from the pivot
  Bounds box;    // the whole drawing with its empty margins, seen from the pivot
  Edges slice;
  Edges padding;  // how far content stays away from the edges
};

}  // namespace Engine
