#pragma once
#include <string>

#include "Tools/Atlas/Drawing.hpp"

namespace Atlas {

// What becomes of a drawing.
struct Rule {
  DrawingOptions options;
  std::string group;       // of its parts
  std::string wholeGroup;  // of the picture that shows all of it
};

// By the place of its file below Assets/Art.
Rule RuleFor(std::filesystem::path file);
// For the small view of a place.
Rule PostcardRule(const std::string& place);

}  // namespace Atlas
