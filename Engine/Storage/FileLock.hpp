#pragma once
#include <filesystem>

namespace Engine {

// Marks something as in use by this program. The mark goes with the program, also when it crashes. One that
// has just ended may hold it a moment longer, so this waits up to a second for it.
class FileLock {
 public:
  explicit FileLock(const std::filesystem::path& file);
  ~FileLock();
  FileLock(const FileLock&) = delete;

  // True when another program holds it. Where locks aren't possible it counts as free.
  bool IsTakenByAnother() const { return _taken; }

 private:
  int _file;
  bool _taken = false;
};

}  // namespace Engine
