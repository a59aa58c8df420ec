#pragma once
#include "Scripts/Game.hpp"

namespace Game {

struct NumbersConverter {
  // Short, as counters show it: "999", "1.2K", "15M".
  static std::string Convert(double number);
  // Whole and in groups: "1,234,568". Halves go to the even neighbour.
  static std::string ConvertDamage(float number);
};

}  // namespace Game
