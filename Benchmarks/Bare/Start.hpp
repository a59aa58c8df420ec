#pragma once
#include <cstddef>
#include <string>
#include <vector>

namespace Bare {

struct PackedFile {
  std::string name;
  std::size_t bytes;  // unpacked
};

// Opens a window and unpacks files, with SDL and zlib alone.
void Start(int width, int height, const std::vector<PackedFile>& files);

}  // namespace Bare
