/*
 * Starts a program with posix_spawn and hands its standard output to the parent through a pipe.
 * The constructor either leaves a running child and the read end of the pipe, or closes both ends
 * and throws. Reading blocks, so another thread may call Kill to end the wait; the destructor
 * kills too, then reaps the child and closes the pipe.
 */
#include "Engine/Video/ChildProcess.hpp"

#include <fcntl.h>
#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <csignal>
#include <sstream>

namespace Engine {

std::filesystem::path ChildProcess::FindProgram(std::string_view name) {
  const char* path = std::getenv("PATH");
  std::istringstream folders(path ? path : "");
  // An empty or relative entry of PATH gives a relative path and is passed over.
  for (std::string folder; std::getline(folders, folder, ':');)
    if (auto program = std::filesystem::path(folder) / name;
        program.is_absolute() && access(program.c_str(), X_OK) == 0)
      return program;
  return {};
}

ChildProcess::ChildProcess(const std::filesystem::path& program, std::vector<std::string> arguments) {
  int ends[2];
  if (pipe2(ends, O_CLOEXEC) != 0) throw std::system_error(errno, std::generic_category(), "a pipe");
  posix_spawn_file_actions_t files;
  posix_spawn_file_actions_init(&files);
  posix_spawn_file_actions_adddup2(&files, ends[1], STDOUT_FILENO);
  for (int file : {STDIN_FILENO, STDERR_FILENO})
    posix_spawn_file_actions_addopen(&files, file, "/dev/null", O_RDWR, 0);
  // File actions run in the order they were added, so the pipe must be duplicated to stdout before
  // this closes every higher descriptor.
  posix_spawn_file_actions_addclosefrom_np(&files, STDERR_FILENO + 1);
  // A group of its own, so that whatever it starts is killed with it.
  posix_spawnattr_t attributes;
  posix_spawnattr_init(&attributes);
  posix_spawnattr_setflags(&attributes, POSIX_SPAWN_SETPGROUP);

  arguments.insert(arguments.begin(), program);
  std::vector<char*> words;
  for (std::string& argument : arguments) words.push_back(argument.data());
  words.push_back(nullptr);
  char* noEnvironment[] = {nullptr};
  // With the group flag and the default group 0, the child's process id is also its group id,
  // which Kill relies on.
  const int error = posix_spawn(&_id, program.c_str(), &files, &attributes, words.data(), noEnvironment);
  posix_spawnattr_destroy(&attributes);
  posix_spawn_file_actions_destroy(&files);
  // The child now has its own copy. While the parent held this end open, read would never report
  // the end of the output.
  close(ends[1]);
  _output = ends[0];
  if (error == 0) return;
  close(_output);
  throw std::system_error(error, std::generic_category(), program);
}

ChildProcess::~ChildProcess() {
  Kill();
  // Reaps the child, so that no zombie stays; a signal may interrupt the wait, which is then begun
  // again.
  while (waitpid(_id, nullptr, 0) < 0 && errno == EINTR) {
  }
  close(_output);
}

// A pipe may give fewer bytes than asked for, so it reads on until the span is full. If the output
// ends midway, the result is false and the first bytes are already overwritten.
bool ChildProcess::ReadAll(std::span<std::byte> bytes) const {
  while (!bytes.empty()) {
    const ssize_t count = read(_output, bytes.data(), bytes.size());
    if (count > 0)
      bytes = bytes.subspan(size_t(count));
    else if (count == 0 || errno != EINTR)
      return false;
  }
  return true;
}

// The negative id addresses the whole process group.
void ChildProcess::Kill() const { kill(-_id, SIGKILL); }

}  // namespace Engine
