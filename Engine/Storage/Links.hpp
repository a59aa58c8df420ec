#pragma once
#include <filesystem>

namespace Engine {

// What a link leads to, also when that doesn't exist yet; any other path as it is.
inline std::filesystem::path FollowLinks(std::filesystem::path file) {
  constexpr int Most = 40;  // one after the other; a ring of them never ends
  std::error_code unreachable;
  for (int i = 0; i < Most && std::filesystem::is_symlink(file, unreachable); ++i)
    file = file.parent_path() / std::filesystem::read_symlink(file);
  return file;
}

}  // namespace Engine
