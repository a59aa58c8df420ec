#pragma once
#include "Scripts/Game.hpp"

namespace Game {

// A number for a name of plain letters: the key of pools and buffs. Saves and tables may hold it, so its
// formula never changes. An empty name gives 0.
int GenerateIndex(std::string_view name);

}  // namespace Game
