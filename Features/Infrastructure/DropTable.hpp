#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "Scripts/Game.hpp"

namespace Game::inline Infrastructure {

// A line of the table that developers see before each draw.
struct DropLine {
  std::string kind;
  float baseWeight;
  int drops;
  float weight;
};
void LogDropTable(std::string_view label, std::string_view summary, const std::vector<DropLine>& lines,
                  int totalDrops);

}  // namespace Game::inline Infrastructure
