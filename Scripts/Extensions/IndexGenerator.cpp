/*
 * Hashes a name into an int from its letters, their positions and its length.
 */
#include "Scripts/Extensions/IndexGenerator.hpp"

namespace Game {

int GenerateIndex(std::string_view name) {
  if (name.empty()) return 0;
  auto twice = [](char letter) { return uint32_t(uint8_t(letter)) * 0x10001u; };
  // Unsigned, so that overflow wraps around instead of being undefined.
  uint32_t hash = twice(name[0]) + uint32_t(name.size());
  for (uint32_t i = 0; i < name.size(); ++i)
    hash += i * 101161 + twice(name[i]) * i + ((twice(name[i]) * i * i) ^ 0x99AA03) + 303483;
  return int(hash);
}

}  // namespace Game
