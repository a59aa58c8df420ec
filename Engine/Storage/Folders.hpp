#pragma once
#include <filesystem>

namespace Engine {

// Where the game's files lie. Nothing is read or written elsewhere.
class Folders {
 public:
  // What ships with the program: Assets/ as written by hand, and Built/ as made from it (the atlas).
  static const std::filesystem::path& Assets();
  static const std::filesystem::path& Built();

  // Saves and preferences. $XDG_DATA_HOME/armoured-train unless SetData chose another.
  static const std::filesystem::path& Data();
  static void SetData(std::filesystem::path folder);
  // Things that may be deleted at any time.
  static const std::filesystem::path& Cache();
};

}  // namespace Engine
