#pragma once
#include <sys/types.h>

#include <filesystem>
#include <span>
#include <vector>

namespace Engine {

// Another program whose output is read through a pipe. It runs without a shell, with an empty environment and
// without input, and is killed and reaped with this object.
class ChildProcess {
 public:
  // In the absolute folders of PATH. Empty when there is none.
  static std::filesystem::path FindProgram(std::string_view name);

  // Throws when it can't be started.
  ChildProcess(const std::filesystem::path& program, std::vector<std::string> arguments);
  ~ChildProcess();
  ChildProcess(const ChildProcess&) = delete;

  // Waits for the bytes, so it is for another thread. False at the end of the output.
  bool ReadAll(std::span<std::byte> bytes) const;
  // Ends such a wait.
  void Kill() const;

 private:
  pid_t _id = 0;
  int _output = -1;
};

}  // namespace Engine
