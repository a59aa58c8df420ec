/*
 * Holds the names of the layers, where the index of a name is the number of its layer; until
 * Define replaces the list, "Default" is layer 0.
 */
#include "Engine/Scene/Layers.hpp"

#include <stdexcept>

namespace Engine {
namespace {

std::vector<std::string>& Names() {
  static std::vector<std::string> names{"Default"};
  return names;
}

}  // namespace

void Layers::Define(std::vector<std::string> names) {
  if (names.empty() || int(names.size()) > Most) throw std::invalid_argument("there are 1 to 64 layers");
  Names() = std::move(names);
}

int Layers::Find(std::string_view name) {
  for (size_t i = 0; i < Names().size(); ++i)
    if (Names()[i] == name) return int(i);
  return -1;
}

}  // namespace Engine
