#pragma once
#include <cstddef>
#include <string>
#include <vector>

namespace Bare {

// A part of a file that is packed by itself.
struct PackedStrip {
  std::string file;
  std::size_t place, length, unpacked;  // bytes
};

// Opens a window and unpacks all strips at once, with SDL and libdeflate alone.
void Start(int width, int height, const std::vector<PackedStrip>& strips);

}  // namespace Bare
