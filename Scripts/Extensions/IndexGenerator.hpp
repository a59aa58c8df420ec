#pragma once
#include "Scripts/Game.hpp"

namespace Game {

// A number for a name of plain letters: the key of pools and buffs. Saves and tables may hold it, so its
// formula never changes. An empty name gives 0.
int GenerateIndex(std::string_view name);

// Data that is known by a number: the stored one, or else that of its name.
struct DataAssetIdentifier {
  std::string name;
  int id = 0;

  int Id() { return id != 0 ? id : id = GenerateIndex(name); }
};

}  // namespace Game
