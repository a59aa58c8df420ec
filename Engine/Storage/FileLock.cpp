#include "Engine/Storage/FileLock.hpp"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <cerrno>
#include <chrono>
#include <thread>

namespace Engine {

FileLock::FileLock(const std::filesystem::path& file) {
  std::error_code ignored;  // who can't make the folder can't write into it either, and that is told later
  std::filesystem::create_directories(file.parent_path(), ignored);
  _file = ::open(file.c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0600);
  auto isTaken = [this] {
    return _file >= 0 && ::flock(_file, LOCK_EX | LOCK_NB) != 0 && errno == EWOULDBLOCK;
  };
  constexpr auto Pause = std::chrono::milliseconds(20);
  for (int tries = 50; (_taken = isTaken()) && tries > 0; --tries) std::this_thread::sleep_for(Pause);
}

FileLock::~FileLock() {
  if (_file >= 0) ::close(_file);
}

}  // namespace Engine
