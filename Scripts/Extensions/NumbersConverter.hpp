#pragma once
#include "Scripts/Game.hpp"

namespace Game {

struct NumbersConverter {
  // Short, as counters show it: "999", "1.2K", "15M".
  static std::string Convert(double number);
};

}  // namespace Game
