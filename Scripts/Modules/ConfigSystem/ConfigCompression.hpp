#pragma once
#include "Scripts/Game.hpp"

namespace Game::inline ConfigSystem {

struct ConfigCompression {
  static constexpr size_t MostBytes = 16 << 20;  // of an unpacked text

  // The text in a packed one: gzip in Base64, bare or as {"Packed": "H4sI..."}. Any other text comes back as
  // it is. Throws a DataError when it can't be unpacked.
  static std::string Unpack(const std::string& text);
  static std::string Pack(std::string_view json);  // in the second form
  static bool IsPacked(std::string_view text);
};

}  // namespace Game::inline ConfigSystem
